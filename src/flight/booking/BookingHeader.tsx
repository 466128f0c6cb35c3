import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { LiveChatButton } from '@/ui/LiveChatButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Colors, LormoImages } from '@/ui/theme';

type Props = Pick<Parameters<typeof ScreenHeader>[0], 'titleKey' | 'onBackPress'>;
/** Over the form and the reservation, with somebody to ask. */
export const BookingHeader = (props: Props) => (
  <ScreenHeader {...props}>
    <LiveChatButton langCode={useSelector(userLanguage)} style={chat}>
      <LormoIcons name="chat" size={LormoImages.large} style={{ color: Colors.white }} />
    </LiveChatButton>
  </ScreenHeader>
);
const chat = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;
