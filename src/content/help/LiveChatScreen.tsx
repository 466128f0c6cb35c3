import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { getChatUrl } from '@/ui/chatUrl';
import { LormoWebView } from '@/ui/LormoWebView';
import { ModalCloseHeader } from '@/ui/ModalHeaders';

export const LiveChatScreen = () => {
  const url = getChatUrl(useSelector(userLanguage));
  return (
    <BaseScreen>
      <ModalCloseHeader titleKey="LabelLiveChat" />
      <LormoWebView url={url} />
    </BaseScreen>
  );
};
