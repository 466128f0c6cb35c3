import { useEffect } from 'react';
import { useText } from '@/core/dictionary';
import { onUseCampaignClick } from '@/core/links';
import { navigate } from '@/core/navigation';
import { requireSignIn } from '@/core/requireSignIn';
import { URL_BLOG } from '@/core/settings';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { openUrl } from '@/core/systemLinks';
import { userIsMember, userLanguage } from '@/core/user';
import { userActions } from '@/core/userActions';
import { DrawerMenuItem } from '@/ui/DrawerMenu';
import type { GlyphName } from '@/ui/glyphs';
import { SeperatorSmooth } from '@/ui/Seperators';
import { fillCampaigns, onCampaignClick } from '../campaigns/externalCampaign';
import { fillFlightCampaigns } from '../campaigns/flightCampaign';

/** Right padding of the rows. */
export const rowInset = 30;
/** Spans the full width of the menu. */
export const Separator = () => <SeperatorSmooth style={{ marginVertical: 10, marginRight: -rowInset }} />;

interface RowProps {
  readonly textKey: string;
  readonly image?: GlyphName;
  readonly onPress: () => Thunk<unknown>;
}
function Row({ textKey, image, onPress }: RowProps) {
  const dispatch = useDispatch();
  return <DrawerMenuItem text={useText()(textKey)} image={image} onPress={() => dispatch(onPress())} />;
}

export const TravelsMenuItem = () => (
  <Row
    textKey="UserTravels"
    image="menu_tickets"
    onPress={() => requireSignIn(navigate('Travels', { reservations: false }))}
  />
);
export const ReservationsMenuItem = () => (
  <Row
    textKey="UserYourReservations"
    image="menu_reservations"
    onPress={() => requireSignIn(navigate('Travels', { reservations: true }))}
  />
);
export const ReservationControlMenuItem = () => (
  <Row textKey="MasterBookingControl" image="menu_reservation_control" onPress={() => navigate('ReservationControl')} />
);
export const CampaignCodeMenuItem = () => (
  <Row textKey="FlightCampaignCodeUseTitle" image="menu_point_details" onPress={() => onUseCampaignClick()} />
);
export const VisaMenuItem = () => (
  <Row textKey="MetadataApplyVisa" image="menu_change" onPress={() => navigate('VisaApply')} />
);
export const FAQMenuItem = () => (
  <Row textKey="MasterFrequentlyAskedQuestions" image="menu_faq" onPress={() => navigate('FAQ')} />
);
export const AboutMembershipMenuItem = () => (
  <Row textKey="MasterAboutLormoComMembership" image="list" onPress={() => navigate('AboutMembership')} />
);
export const AboutUsMenuItem = () => (
  <Row textKey="MetadataTitleAboutUs" image="menu_lormo" onPress={() => navigate('AboutUs')} />
);
export const LormoStoryMenuItem = () => (
  <Row textKey="MetadataLormoFeatures" image="menu_lormo" onPress={() => navigate('LormoStory')} />
);
export const RateUsMenuItem = () => (
  <Row textKey="PopupsAppRatingPositiveButton" image="menu_point_details" onPress={() => userActions.rateUs(true)} />
);
export const BlogMenuItem = () => (
  <Row textKey="MasterLormoBlog" image="menu_blog" onPress={() => () => openUrl(URL_BLOG)} />
);
export const ContactMenuItem = () => (
  <Row textKey="MasterContact" image="menu_contact" onPress={() => navigate('Contact')} />
);

export const NoticesMenuItem = () => <Row textKey="MasterLicences" image="list" onPress={() => navigate('Notices')} />;

/** Also fetches the campaigns for its screen. */
export function CampaignsMenuItem() {
  const dispatch = useDispatch();
  const languageCode = useSelector(userLanguage);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload when the language changes
  useEffect(() => void dispatch(fillFlightCampaigns()), [dispatch, languageCode]);
  return <Row textKey="CampaignGeneralCampaignsTitle" image="menu_blog" onPress={() => navigate('Campaigns')} />;
}

/** Partner campaigns, reloaded with each session until there are some, and when the language changes. */
export function ExternalCampaignMenuItems() {
  const dispatch = useDispatch();
  const { campaigns, languageCode: campaignLanguage } = useSelector(({ Home }) => Home.externalCampaign);
  const sessionId = useSelector(({ SessionTracer }) => SessionTracer.securityHeader.sessionId);
  const languageCode = useSelector(userLanguage);
  const isEmpty = !campaigns?.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: empty lists are only reloaded with the next session
  useEffect(() => {
    if (sessionId && (isEmpty || campaignLanguage !== languageCode)) void dispatch(fillCampaigns());
  }, [dispatch, sessionId, languageCode]);
  return campaigns?.map((campaign) => (
    <DrawerMenuItem
      key={campaign.Id}
      text={campaign.Data.MenuText}
      image="menu_tickets"
      onPress={() => dispatch(onCampaignClick(campaign))}
    />
  ));
}

export function LogOutMenuItem() {
  const isMember = useSelector(userIsMember);
  if (!isMember) return null;
  return (
    <>
      <Separator />
      <Row textKey="UserLogOut" onPress={() => userActions.logout()} />
    </>
  );
}
