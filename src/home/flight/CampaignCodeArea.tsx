/*
 * Lets the user type a flight campaign code and read a page about its use. Typed text goes
 * straight to the shared search form through setCampaignCode, and the field shows what the form
 * holds, so this component keeps no second copy. The info icon mounts DiscountPage, which loads
 * HTML for the user's language and shows a spinner, the content or an error with a retry. Closing
 * unmounts it, so the next opening starts loading again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { setCampaignCode } from '@/criteria/flightForm';
import { useSearchForm } from '@/criteria/searchForm';
import { getStaticText } from '@/criteria/staticContent';
import { FormInput } from '@/ui/FormInput';
import { Html } from '@/ui/Html';
import { LoadError } from '@/ui/LoadError';
import { LormoIcons } from '@/ui/LormoIcons';
import { ModalTitleBar } from '@/ui/ModalHeaders';
import { FullScreenModal } from '@/ui/SlidingModal';
import { LormoImages, Palette, Spacing, Typography } from '@/ui/theme';

/** The page about discounted tickets, or undefined on an error. */
const getDetailContent =
  (languageCode: string): Thunk<Promise<string | undefined>> =>
  async (dispatch) => {
    // The report of a failure is not awaited, so the caller gets its result without waiting for
    // it.
    const { failure, data } = await getStaticText(languageCode, 'DiscountPage', 'indirimli-ucak-bileti', 'Paragraph');
    if (failure) void dispatch(handleApiError(failure, 'getDetailContent', undefined, true));
    return data;
  };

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
  // Holds three states: undefined while loading, an object with html once loaded, and an object
  // with missing or empty html when there is nothing to show, which brings up LoadError.
  const [page, setPage] = useState<{ readonly html?: string }>();
  const load = async () => {
    // Clearing the page first brings the spinner back when LoadError calls this for a retry.
    setPage(undefined);
    setPage({ html: await dispatch(getDetailContent(languageCode)) });
  };
  // The effect event lets the mount effect keep an empty dependency list, so a change of language
  // does not reload an open page.
  const loadOnMount = useEffectEvent(load);
  useEffect(() => void loadOnMount(), []);
  const title = text('FlightCampaignCodeUseTitle');
  return (
    <FullScreenModal label={title} closeModal={close}>
      <ModalTitleBar title={title ?? ''} onPress={close} />
      {!page ? (
        <ActivityIndicator accessibilityLabel={title} size="large" color={Palette.brand} style={styles.fill} />
      ) : page.html ? (
        <ScrollView contentContainerStyle={styles.content}>
          <Html html={page.html} style={Typography.body} />
        </ScrollView>
      ) : (
        <View style={styles.fill}>
          <LoadError onRetry={load} />
        </View>
      )}
    </FullScreenModal>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { padding: Spacing.edge },
});
