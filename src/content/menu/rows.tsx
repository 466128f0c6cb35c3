import { useEffect } from 'react';
import { asMember } from '@/core/asMember';
import { useText } from '@/core/dictionary';
import { onUseCampaignClick } from '@/core/links';
import { navigate } from '@/core/navigation';
import { URL_BLOG } from '@/core/settings';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { openUrl } from '@/core/systemLinks';
import { userIsMember, userLanguage } from '@/core/user';
import { userActions } from '@/core/userActions';
import { DrawerMenuItem } from '@/ui/DrawerMenu';
import type { GlyphName } from '@/ui/glyphs';
import { SeperatorSmooth } from '@/ui/Seperators';
import { fillCampaigns, onCampaignClick } from '../campaigns/externalCampaign';
import { fillFlightCampaigns } from '../campaigns/flightCampaign';

/** What the rows keep free on their right. */
export const edge = 30;
/** Over the whole width, beyond the rows' edge. */
export const Separator = () => <SeperatorSmooth style={{ marginVertical: 10, marginRight: -edge }} />;

interface RowProps {
  readonly textKey: string;
  readonly image?: GlyphName;
  readonly step: () => Step<unknown>;
}
function Row({ textKey, image, step }: RowProps) {
  const dispatch = useDispatch();
  return <DrawerMenuItem text={useText()(textKey)} image={image} onPress={() => dispatch(step())} />;
}

export const TravelsMenuItem = () => (
  <Row textKey="UserTravels" image="menu_tickets" step={() => asMember(navigate('Travels', { reservations: false }))} />
);
export const ReservationsMenuItem = () => (
  <Row
    textKey="UserYourReservations"
    image="menu_reservations"
    step={() => asMember(navigate('Travels', { reservations: true }))}
  />
);
export const ReservationControlMenuItem = () => (
  <Row textKey="MasterBookingControl" image="menu_reservation_control" step={() => navigate('ReservationControl')} />
);
export const CampaignCodeMenuItem = () => (
  <Row textKey="FlightCampaignCodeUseTitle" image="menu_point_details" step={() => onUseCampaignClick()} />
);
export const VisaMenuItem = () => (
  <Row textKey="MetadataApplyVisa" image="menu_change" step={() => navigate('VisaApply')} />
);
export const FAQMenuItem = () => (
  <Row textKey="MasterFrequentlyAskedQuestions" image="menu_faq" step={() => navigate('FAQ')} />
);
export const AboutMembershipMenuItem = () => (
  <Row textKey="MasterAboutLormoComMembership" image="list" step={() => navigate('AboutMembership')} />
);
export const AboutUsMenuItem = () => (
  <Row textKey="MetadataTitleAboutUs" image="menu_lormo" step={() => navigate('AboutUs')} />
);
export const LormoStoryMenuItem = () => (
  <Row textKey="MetadataLormoFeatures" image="menu_lormo" step={() => navigate('LormoStory')} />
);
export const RateUsMenuItem = () => (
  <Row textKey="PopupsAppRatingPositiveButton" image="menu_point_details" step={() => userActions.rateUs(true)} />
);
export const BlogMenuItem = () => (
  <Row textKey="MasterLormoBlog" image="menu_blog" step={() => () => openUrl(URL_BLOG)} />
);
export const ContactMenuItem = () => (
  <Row textKey="MasterContact" image="menu_contact" step={() => navigate('Contact')} />
);

export const NoticesMenuItem = () => <Row textKey="MasterLicences" image="list" step={() => navigate('Notices')} />;

/** Its page shows what this row has loaded, in the traveller's language. */
export function CampaignsMenuItem() {
  const dispatch = useDispatch();
  const languageCode = useSelector(userLanguage);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each language has its own campaigns
  useEffect(() => void dispatch(fillFlightCampaigns()), [dispatch, languageCode]);
  return <Row textKey="CampaignGeneralCampaignsTitle" image="menu_blog" step={() => navigate('Campaigns')} />;
}

/**
 * A row for each partner campaign. They are asked for with every new session until there are some, and again in another
 * language.
 */
export function ExternalCampaignMenuItems() {
  const dispatch = useDispatch();
  const { campaigns, languageCode: spoken } = useSelector(({ Home }) => Home.externalCampaign);
  const sessionId = useSelector(({ SessionTracer }) => SessionTracer.securityHeader.sessionId);
  const languageCode = useSelector(userLanguage);
  const isEmpty = !campaigns?.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an empty answer waits for the next session
  useEffect(() => {
    if (sessionId && (isEmpty || spoken !== languageCode)) void dispatch(fillCampaigns());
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
      <Row textKey="UserLogOut" step={() => userActions.logout()} />
    </>
  );
}
