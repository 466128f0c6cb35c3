import { useState } from 'react';
import { View } from 'react-native';
import { showToast } from '@/core/toast';
import { BusyOverlay } from '../BusyOverlay';
import { EmptyState } from '../EmptyState';
import { FooterBar } from '../FooterBar';
import { LoginPromptCard } from '../LoginPromptCard';
import { Skeleton } from '../Skeleton';
import { Spinner } from '../Spinner';
import { SuccessToast } from '../SuccessToast';
import { SummarySection } from '../SummarySection';
import { Text } from '../Text';
import { SubmitButtonWhite } from '../TextButton';
import { Palette, Spacing, Typography } from '../theme';

/** Page components: sections, footers, and loading and empty states. */
export function Pages() {
  const [isOpen, setOpen] = useState(true);
  const [price, setPrice] = useState(1400);
  const [shown, setShown] = useState<'busy' | 'success'>();
  const showFor = (what: typeof shown, time: number) => () => {
    setShown(what);
    setTimeout(() => setShown(undefined), time);
  };
  return (
    <>
      <View style={{ gap: Spacing.group, padding: Spacing.edge, backgroundColor: Palette.background }}>
        <SummarySection title="Uçuş bilgisi" icon="plane_right" buttonTag="Önemli notlar" onPressButton={() => {}}>
          <Text style={Typography.body}>İstanbul – Ankara, 24 Aralık</Text>
        </SummarySection>
        <SummarySection title="Ücret detayları" icon="wallet" isOpen={isOpen} toggle={() => setOpen(!isOpen)}>
          <Text style={Typography.body}>2 yetişkin</Text>
        </SummarySection>
      </View>
      <FooterBar
        text="Devam et"
        total={`${price}.00 TL`}
        before={price < 1400 ? '1400.00 TL' : undefined}
        note="2 yetişkin"
        onPress={() => setPrice(1250)}
      />
      <EmptyState
        icon="menu_tickets"
        title="Henüz seyahatin yok"
        text="İlk biletini aldığında burada göreceksin."
        buttonText="Uçuş ara"
        onPress={() => {}}
      />
      <Skeleton height={110} count={2} />
      <Spinner />
      <LoginPromptCard />
      <SubmitButtonWhite text="Notice" onPress={() => showToast('Rezervasyon kodu kopyalandı')} />
      <SubmitButtonWhite text="Success" onPress={showFor('success', 2000)} />
      <SubmitButtonWhite text="Busy" onPress={showFor('busy', 12_000)} />
      <BusyOverlay isShown={shown === 'busy'} />
      <SuccessToast isShown={shown === 'success'} />
    </>
  );
}
