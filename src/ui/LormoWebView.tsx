import { Colors } from './theme';
import { WebFrame, type WebFrameProps } from './WebFrame';

const style = `body { margin: 16px; font: 16px/1.5 system-ui, sans-serif; color: ${Colors.black_3} } img { max-width: 100% }`;
const head = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><style>${style}</style>`;

/** Shows a page or an HTML text and keeps nothing of it. It fills the space that its parent gives it. */
export const LormoWebView = ({
  html,
  ...rest
}: Pick<WebFrameProps, 'url' | 'html' | 'title' | 'onLoadStart' | 'onLoadEnd' | 'onLoadError'>) => (
  <WebFrame isPrivate html={html === undefined ? undefined : head + html} {...rest} />
);
