import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { LiveChatButton } from './LiveChatButton';
import { LormoIcons } from './LormoIcons';
import { LormoImages, Palette } from './theme';

/** Chat button for screen headers. */
export const HeaderChatButton = () => (
  <LiveChatButton langCode={useSelector(userLanguage)} style={place}>
    <LormoIcons name="chat" size={LormoImages.large} style={{ color: Palette.onColor }} />
  </LiveChatButton>
);
const place = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;
