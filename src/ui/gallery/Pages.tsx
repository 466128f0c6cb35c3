import { useState } from 'react';
import { View } from 'react-native';
import { showNotice } from '@/core/notice';
import { Empty } from '../Empty';
import { FootBar } from '../FootBar';
import { LoginPromptCard } from '../LoginPromptCard';
import { Skeleton } from '../Skeleton';
import { Spinner } from '../Spinner';
import { SuccessSign } from '../SuccessSign';
import { SummarySection } from '../SummarySection';
import { Text } from '../Text';
import { SubmitButtonWhite } from '../TextButton';
import { Letters, Space, Tones } from '../theme';
import { Veil } from '../Veil';

/** What pages are made of: sections, the foot, and what stands there before or without content. */
export function Pages() {
  const [isOpen, setOpen] = useState(true);
  const [price, setPrice] = useState(1400);
  const [shown, setShown] = useState<'veil' | 'success'>();
  const showFor = (what: typeof shown, time: number) => () => {
    setShown(what);
    setTimeout(() => setShown(undefined), time);
  };
  return (
    <>
      <View style={{ gap: Space.group, padding: Space.edge, backgroundColor: Tones.ground }}>
        <SummarySection title="Uçuş bilgisi" icon="plane_right" buttonTag="Önemli notlar" onPressButton={() => {}}>
          <Text style={Letters.text}>İstanbul – Ankara, 24 Aralık</Text>
        </SummarySection>
        <SummarySection title="Ücret detayları" icon="wallet" isOpen={isOpen} toggle={() => setOpen(!isOpen)}>
          <Text style={Letters.text}>2 yetişkin</Text>
        </SummarySection>
      </View>
      <FootBar
        text="Devam et"
        total={`${price}.00 TL`}
        before={price < 1400 ? '1400.00 TL' : undefined}
        note="2 yetişkin"
        onPress={() => setPrice(1250)}
      />
      <Empty
        icon="menu_tickets"
        title="Henüz seyahatin yok"
        text="İlk biletini aldığında burada göreceksin."
        buttonText="Uçuş ara"
        onPress={() => {}}
      />
      <Skeleton height={110} count={2} />
      <Spinner />
      <LoginPromptCard />
      <SubmitButtonWhite text="Notice" onPress={() => showNotice('Rezervasyon kodu kopyalandı')} />
      <SubmitButtonWhite text="Success" onPress={showFor('success', 2000)} />
      <SubmitButtonWhite text="Veil" onPress={showFor('veil', 12_000)} />
      <Veil isShown={shown === 'veil'} />
      <SuccessSign isShown={shown === 'success'} />
    </>
  );
}
