import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { InlineCheckBox } from '../Checkbox';
import { getChatUrl } from '../chatUrl';
import { DrawerMenuGroup } from '../DrawerMenu';
import { InfoBox, type InfoBoxRequest } from '../InfoBox';
import { ScreenHeader } from '../ScreenHeader';
import { Text } from '../Text';

const values = { Greetingtr: '{0}, {0} ve {1}', Emptyen: 'Only English' };
const draw = (widget: ReactElement) => {
  const state = { SessionTracer: { user: { languageCode: 'tr' } }, StaticData: { languages: { values } } };
  return render(<Provider store={configureStore({ reducer: () => state })}>{widget}</Provider>);
};

test.each([
  ['title overrides titleKey', { title: 'Ready', titleKey: 'Greeting' }, 'Ready'],
  ['an empty title falls back to titleKey', { title: '', titleKey: 'Greeting' }, '{0}, {0} ve {1}'],
  ['replaces each slot only once', { titleKey: 'Greeting', shouldReplace: true, params: ['$&', 2, 3] }, '$&, {0} ve 2'],
])('header: %s', (_, props, title) => {
  draw(<ScreenHeader {...props} />);
  expect(screen.getByRole('heading')).toHaveTextContent(title);
});
test('header: shows no heading without a text', () => {
  draw(<ScreenHeader titleKey="Empty" shouldReplace params={['x']} />);
  expect(screen.queryByRole('heading')).toBeNull();
});

test('a menu group collapses on selection', () => {
  const choose = jest.fn();
  draw(<DrawerMenuGroup text="Account">{[{ text: 'Profile', onPress: choose }]}</DrawerMenuGroup>);
  expect(screen.queryByText('Profile')).toBeNull();
  fireEvent.press(screen.getByText('Account'));
  fireEvent.press(screen.getByText('Profile'));
  expect(choose).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Profile')).toBeNull();
});

test('an unknown or missing info box renders nothing', () => {
  const { rerender, toJSON } = render(<InfoBox request={{ type: 'Danger', text: 'x' } as unknown as InfoBoxRequest} />);
  expect(toJSON()).toBeNull();
  rerender(<InfoBox request={null} />);
  expect(toJSON()).toBeNull();
  rerender(<InfoBox request={{ type: 'Warning', text: 'Mind the gap' }} />);
  expect(screen.getByText('Mind the gap')).toBeOnTheScreen();
});

test("a link in a checkbox title doesn't toggle the checkbox", () => {
  const tick = jest.fn();
  const read = jest.fn();
  const title = <Text onPress={read}>Conditions</Text>;
  draw(<InlineCheckBox title={title} accessibilityLabel="I agree" checked={false} onPress={tick} />);
  fireEvent.press(screen.getByText('Conditions'));
  expect([read, tick].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  fireEvent.press(screen.getByRole('checkbox', { name: 'I agree' }));
  expect(tick).toHaveBeenCalledTimes(1);
});

test("the chat uses the user's language, or else Turkish", () => {
  const [turkish, german, ...others] = ['tr', 'de', 'ar', 'TR', undefined].map(getChatUrl);
  expect(german).not.toBe(turkish);
  expect(new Set(others)).toEqual(new Set([turkish]));
});
