import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { setCampaignCode } from '@/criteria/flightForm';
import { useSearchForm } from '@/criteria/searchForm';
import { getStaticContent } from '@/criteria/staticContent';
import { FormInput } from '@/ui/FormInput';
import { FullFrame } from '@/ui/Frame';
import { Html } from '@/ui/Html';
import { LormoIcons } from '@/ui/LormoIcons';
import { ModalTitleBar } from '@/ui/ModalHeaders';
import { NotLoaded } from '@/ui/NotLoaded';
import { Letters, LormoImages, Space, Tones } from '@/ui/theme';

/** The page about discounted tickets; none when it can't be had. */
const getDetailContent =
  (languageCode: string): Step<Promise<string | undefined>> =>
  async (dispatch) => {
    const { failure, data } = await getStaticContent(languageCode, 'DiscountPage');
    if (failure) void dispatch(handleApiError(failure, 'getDetailContent', undefined, true));
    return data?.contentOf('indirimli-ucak-bileti', 'Paragraph');
  };

/** Above the flight form, for travellers with a campaign code. */
export function CampaignCodeArea() {
  const dispatch = useDispatch();
  const text = useText();
  const code = useSearchForm(({ flight }) => flight.campaign.code);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <FormInput
        description={text('FlightCampaignCodeValidation')?.trim()}
        value={code}
        autoCapitalize="characters"
        autoCorrect={false}
        fontIcon={<LormoIcons name="info_circle" size={LormoImages.medium} />}
        icon={{ position: 'right' }}
        iconLabel={text('FlightCampaignCodeUseTitle')}
        onIconPress={() => setOpen(true)}
        onChangeText={(typed) => dispatch(setCampaignCode(typed))}
      />
      {isOpen && <DiscountPage close={() => setOpen(false)} />}
    </>
  );
}

function DiscountPage({ close }: { readonly close: () => void }) {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const [page, setPage] = useState<{ readonly html?: string }>();
  const load = async () => {
    setPage(undefined);
    setPage({ html: await dispatch(getDetailContent(languageCode)) });
  };
  const loadFirst = useEffectEvent(load);
  useEffect(() => void loadFirst(), []);
  const title = text('FlightCampaignCodeUseTitle');
  return (
    <FullFrame label={title} closeModal={close}>
      <ModalTitleBar title={title ?? ''} onPress={close} />
      {!page ? (
        <ActivityIndicator accessibilityLabel={title} size="large" color={Tones.brand} style={styles.fill} />
      ) : page.html ? (
        <ScrollView contentContainerStyle={styles.content}>
          <Html html={page.html} style={Letters.text} />
        </ScrollView>
      ) : (
        <View style={styles.fill}>
          <NotLoaded retry={load} />
        </View>
      )}
    </FullFrame>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { padding: Space.edge },
});
