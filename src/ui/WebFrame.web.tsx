import { useEffect, useEffectEvent, useRef } from 'react';
import { LORMO_WEB_HOME } from '@/core/settings';
import type { WebFrameProps } from './WebFrame';

/** Anything but a page's address, "javascript:" above all, would run as a part of the app. */
const pageAddress = (url = 'about:blank') => {
  const page = URL.canParse(url, location.href) ? new URL(url, location.href) : undefined;
  return page && /^https?:$/.test(page.protocol) ? page : undefined;
};

/**
 * In place of a page that doesn't come a browser shows one of its own, and doesn't tell. Only the agency's pages surely
 * bear to be asked for once more.
 */
const comes = (address: string) =>
  fetch(address, { mode: 'no-cors', signal: AbortSignal.timeout(20_000) }).then(
    () => true,
    () => false,
  );

/**
 * A browser keeps pages of other sites closed: no script runs in them, and of their addresses only that of the app's own
 * payment.htm is heard, to which a bank sends the traveller back.
 */
export function WebFrame({ url, html, isOnce, isPrivate, title, ...on }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const page = html === undefined ? pageAddress(url) : undefined;
  const address = page?.href ?? 'about:blank';
  const isForeign = !!page && page.origin !== location.origin;
  const hear = useEffectEvent((origin: string, message: unknown) => {
    if (typeof message !== 'string') return;
    const isFromPage = origin === (isForeign ? page.origin : 'null');
    // Without the right to an origin, our own page has none either
    const isFromUs = isForeign ? origin === location.origin : isFromPage && message.startsWith(`${location.origin}/`);
    if (isFromUs) on.onAddress?.(message);
    else if (isFromPage) on.onMessage?.(message);
  });
  const begin = useEffectEvent(() => void on.onLoadStart?.());
  const end = useEffectEvent(() => void on.onLoadEnd?.());
  const fail = useEffectEvent(() => void on.onLoadError?.());
  const isAsked = !!on.onLoadError && !isOnce && address.startsWith(LORMO_WEB_HOME);
  useEffect(() => {
    const element = frame.current;
    if (!element) return;
    let isShown = true;
    const answer = isAsked ? comes(address) : undefined;
    const loaded = async () => {
      if ((await answer) !== false && isShown) end();
    };
    void answer?.then((isThere) => isThere || !isShown || fail());
    const posted = ({ source, origin, data }: MessageEvent) => {
      if (source === element.contentWindow) hear(origin, data);
    };
    element.addEventListener('load', loaded);
    addEventListener('message', posted);
    begin();
    if (html === undefined) element.src = address;
    else element.srcdoc = html;
    return () => {
      isShown = false;
      element.removeEventListener('load', loaded);
      removeEventListener('message', posted);
    };
  }, [address, html, isAsked]);
  // It can't replace the app. With an origin of its own it has its own storage; otherwise it has none
  const rights = `allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox ${isForeign ? 'allow-same-origin' : ''}`;
  return (
    <iframe
      ref={frame}
      title={title ?? (isForeign ? page.hostname : document.title)}
      sandbox={rights}
      // Cookies and storage of the page end with the view
      {...(isPrivate && { credentialless: '' })}
      style={{ flex: 1, width: '100%', height: '100%', border: 0 }}
    />
  );
}
