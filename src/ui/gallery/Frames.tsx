import { useState } from 'react';
import { CenteredModal } from '../CenteredModal';
import { FormInput } from '../FormInput';
import { NotesModal } from '../NotesModal';
import { Sheet } from '../Sheet';
import { SideDrawer, SideDrawerFlatList } from '../SideDrawer';
import { Text } from '../Text';
import { SubmitButtonBlue, SubmitButtonWhite } from '../TextButton';
import { Typography } from '../theme';

const travellers = ['Ayşe Yılmaz', 'Can Aydın', 'Deniz Kaya', 'Elif Şahin', 'Kerem Öztürk'];
const row = { ...Typography.headline, paddingVertical: 14 };

export function Frames() {
  const [opened, setOpened] = useState<'sheet' | 'list' | 'card' | 'code' | 'second' | 'notes' | 'outer'>();
  const [amount, setAmount] = useState('');
  const [refreshes, setRefreshes] = useState(0);
  const [explains, setExplains] = useState(false);
  const close = () => setOpened(undefined);
  return (
    <>
      <SubmitButtonWhite text="Sheet" onPress={() => setOpened('sheet')} />
      <SideDrawer
        isVisible={opened === 'sheet'}
        closeModal={close}
        headerTitle="Pay with points"
        headerDescription="You have 1,250 points to spend on this trip."
        modalContent={<FormInput description="Amount" inputMode="numeric" value={amount} onChangeText={setAmount} />}
        modalFooter={<SubmitButtonBlue text="Use points" onPress={close} />}
      />
      <SubmitButtonWhite text="Sheet with a list" onPress={() => setOpened('list')} />
      <SideDrawerFlatList
        isVisible={opened === 'list'}
        closeModal={close}
        headerTitle="Earlier passengers"
        data={travellers}
        renderItem={({ item }) => <Text style={row}>{item}</Text>}
        onRefresh={() => setRefreshes(refreshes + 1)}
        listFooterComponent={<Text style={row}>{`Refreshed ${refreshes} times`}</Text>}
      />
      <SubmitButtonWhite text="Card" onPress={() => setOpened('card')} />
      <CenteredModal
        isVisible={opened === 'card'}
        closeModal={close}
        title="Baggage"
        description="A cabin bag of 8 kg is always included. Larger bags are booked with the passengers."
      />
      <SubmitButtonWhite text="Card that stays" onPress={() => setOpened('code')} />
      <CenteredModal
        isVisible={opened === 'code'}
        closeModal={close}
        preventBackdrop
        title="Enter the code"
        description="A tap beside this card doesn't close it; then a second card follows."
        onModalHide={() => setOpened('second')}
      />
      <CenteredModal isVisible={opened === 'second'} closeModal={close} title="The second card" />
      <SubmitButtonWhite text="Notes" onPress={() => setOpened('notes')} />
      <NotesModal
        isVisible={opened === 'notes'}
        closeModal={close}
        notes={[
          { tag: 'Pegasus', value: 'Online check-in closes two hours before departure.' },
          { isInfo: true, value: 'Names must match the passport.' },
        ]}
      />
      <SubmitButtonWhite text="Frame in a frame" onPress={() => setOpened('outer')} />
      <Sheet isVisible={opened === 'outer'} closeModal={close} title="The outer sheet">
        <SubmitButtonWhite text="More" onPress={() => setExplains(true)} />
        <CenteredModal isVisible={explains} closeModal={() => setExplains(false)} title="The inner card" />
      </Sheet>
    </>
  );
}
