import { WebFrame, type WebFrameProps } from './WebFrame';

/** Shows a page or an HTML text and keeps nothing of it. It fills the space that its parent gives it. */
export const LormoWebView = (props: Pick<WebFrameProps, 'url' | 'html' | 'onLoadStart' | 'onLoadEnd'>) => (
  <WebFrame isPrivate {...props} />
);
