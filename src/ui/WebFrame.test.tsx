import { act, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';
import { WebFrame, type WebFrameProps } from './WebFrame';

jest.mock('@/core/dictionary', () => ({ useText: () => (key: string) => key }));

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  jest.spyOn(Linking, 'openURL').mockImplementation(async (address) => void opened.push(address));
});
const show = (props: WebFrameProps): WebViewProps => {
  render(<WebFrame url="https://page.example" {...props} />);
  return screen.UNSAFE_getByType(WebView).props;
};
const follow = (props: WebFrameProps, url: string) => show(props).onShouldStartLoadWithRequest?.({ url } as never);

const intent =
  'intent://pay?id=5#Intent;package=com.bank.example;scheme=bank;S.browser_fallback_url=https%3A%2F%2Fb;end';
test.each([
  ['https://other.example/', true, undefined, undefined],
  ['tel:+902125550148', false, 'tel:+902125550148', 'tel:+902125550148'],
  ['bank://pay?id=5', false, undefined, 'bank://pay?id=5'],
  [intent, false, undefined, 'bank://pay?id=5'],
  ['intent:#Intent;component=com.bank.example/.Settings;end', false, undefined, undefined],
  ['file:///data/data/example.lormo.app/databases/RKStorage', false, undefined, undefined],
])('handles a link to %s', async (url, isLoaded, byPage, byBank) => {
  expect(follow({}, url)).toBe(isLoaded);
  expect(opened.splice(0)).toEqual(byPage ? [byPage] : []);
  expect(follow({ opensApps: true }, url)).toBe(isLoaded);
  expect(opened).toEqual(byBank ? [byBank] : []);
});

test("opens new windows in place on a bank's page, but in the browser on a help page", () => {
  const bank = show({});
  expect([bank.onOpenWindow, (bank as { setSupportMultipleWindows?: boolean }).setSupportMultipleWindows]).toEqual([
    undefined,
    false,
  ]);
  show({ opensBrowser: true }).onOpenWindow?.({ nativeEvent: { targetUrl: 'https://other.example/' } } as never);
  expect(opened).toEqual(['https://other.example/']);
});

test('reloads a page that the system has killed', () => {
  show({});
  const ended = screen.UNSAFE_getByType(WebView);
  act(() => ended.props.onRenderProcessGone());
  expect(screen.UNSAFE_getByType(WebView)).not.toBe(ended);
});
