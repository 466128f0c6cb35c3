import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { chatAddress } from '@/ui/chatAddress';
import { LormoWebView } from '@/ui/LormoWebView';
import { ModalCloseHeader } from '@/ui/ModalHeaders';

/** The chat as a page of its own. */
export const LiveChatScreen = () => {
  const url = chatAddress(useSelector(userLanguage));
  return (
    <BaseScreen>
      <ModalCloseHeader titleKey="LabelLiveChat" />
      <LormoWebView url={url} />
    </BaseScreen>
  );
};
