import { useText } from '@/core/dictionary';
import { useParams } from '@/core/navigation';
import * as settings from '@/core/settings';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { LormoWebView } from '@/ui/LormoWebView';
import { ScreenHeader } from '@/ui/ScreenHeader';

declare module '@/core/routes' {
  interface RouteParams {
    /** Appended to the URL by push messages. */
    readonly FAQ: { readonly extraParams?: string };
  }
}

interface Props {
  readonly titleKey: string;
  readonly url: string;
}
/** A page of the agency's web site. */
function HelpPage({ titleKey, url }: Props) {
  const title = useText()(titleKey);
  return (
    <BaseScreen>
      <ScreenHeader titleKey={titleKey} />
      <LormoWebView key={url} url={url} title={title} />
    </BaseScreen>
  );
}

type Pages = { readonly tr: string; readonly en: string; readonly de?: string };
/** Falls back to English if there is no German page. */
const usePage = (pages: Pages) => pages[useSelector(userLanguage) as keyof Pages] ?? pages.en;

const faq = { tr: settings.URL_FAQ_TR, en: settings.URL_FAQ_EN, de: settings.URL_FAQ_DE };
export function FAQScreen() {
  const { extraParams } = useParams('FAQ');
  const page = usePage(faq);
  const url = typeof extraParams === 'string' && extraParams ? faq.tr + extraParams : page;
  return <HelpPage titleKey="MetadataTitleFaq" url={url} />;
}
const membership = { tr: settings.URL_ABOUT_MEMBERSHIP_TR, en: settings.URL_ABOUT_MEMBERSHIP_EN };
export const AboutMembershipScreen = () => (
  <HelpPage titleKey="MasterAboutLormoComMembership" url={usePage(membership)} />
);
const aboutUs = { tr: settings.URL_ABOUT_US_TR, en: settings.URL_ABOUT_US_EN };
export const AboutUsScreen = () => <HelpPage titleKey="MetadataTitleAboutUs" url={usePage(aboutUs)} />;
const visa = { tr: settings.URL_VISA_APPLY_TR, en: settings.URL_VISA_APPLY_EN };
export const VisaApplyScreen = () => <HelpPage titleKey="MetadataTitleVisa" url={usePage(visa)} />;
