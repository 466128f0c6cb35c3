import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { hideIndicator, showIndicator } from '@/core/activity';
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
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { ModalTitleBar } from '@/ui/ModalHeaders';
import { Text } from '@/ui/Text';
import { Colors, LormoFonts, LormoImages } from '@/ui/theme';

/** The page about discounted tickets; empty when it can't be had. */
const getDetailContent = (): Step<Promise<string>> => async (dispatch, getState) => {
  dispatch(showIndicator());
  const { languageCode } = getState().SessionTracer.user;
  const { failure, data } = await getStaticContent(languageCode, 'DiscountPage');
  dispatch(hideIndicator());
  if (failure) void dispatch(handleApiError(failure, 'getDetailContent'));
  return data?.contentOf('indirimli-ucak-bileti', 'Paragraph') ?? '';
};

/** Above the flight form, for travellers with a campaign code. */
export function CampaignCodeArea() {
  const dispatch = useDispatch();
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const code = useSearchForm(({ flight }) => flight.campaign.code);
  const [isOpen, open] = useState(false);
  const [page, setPage] = useState({ languageCode, html: '' });
  const placeHolder = text('FlightCampaignCodeValidation') ?? '';
  const html = page.languageCode === languageCode ? page.html : '';
  const showPage = async () => {
    open(true);
    if (!html) setPage({ languageCode, html: await dispatch(getDetailContent()) });
  };
  return (
    <View style={styles.row}>
      <IconButton label={placeHolder} wrapperStyle={styles.info} onPress={showPage}>
        <LormoIcons name="info_circle" size={LormoImages.medium} />
      </IconButton>
      <Text style={styles.label}>{placeHolder.trim()}: </Text>
      <View style={styles.box}>
        <FormInput
          placeholder={placeHolder.trim()}
          value={code}
          autoCapitalize="characters"
          onChangeText={(typed) => dispatch(setCampaignCode(typed))}
        />
      </View>
      {isOpen && (
        <FullFrame label={placeHolder} closeModal={() => open(false)}>
          <View style={styles.page}>
            <ModalTitleBar title="" onPress={() => open(false)} />
            <ScrollView contentContainerStyle={styles.content}>
              <Html html={html} style={styles.paragraph} />
            </ScrollView>
          </View>
        </FullFrame>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginBottom: 8 },
  info: { width: 36, height: 44, justifyContent: 'center' },
  label: { flexShrink: 1, marginRight: 8, fontSize: LormoFonts.small, color: Colors.black_3 },
  box: { width: '100%' },
  page: { flex: 1, backgroundColor: Colors.white },
  content: { padding: 20 },
  paragraph: { textAlign: 'center', fontSize: LormoFonts.small_1, lineHeight: 22, color: Colors.black_3 },
});
