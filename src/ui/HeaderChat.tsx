import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { LiveChatButton } from './LiveChatButton';
import { LormoIcons } from './LormoIcons';
import { LormoImages, Tones } from './theme';

/** Somebody to ask, at the end of a screen's header. */
export const HeaderChat = () => (
  <LiveChatButton langCode={useSelector(userLanguage)} style={place}>
    <LormoIcons name="chat" size={LormoImages.large} style={{ color: Tones.onColor }} />
  </LiveChatButton>
);
const place = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;
