import { render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { LiveRegion } from './LiveRegion';
import { Text } from './Text';
import { Total } from './Total';

test('announces new and changed content on iOS, but not initial content', () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const page = (price: string, count: number, note?: string) => (
    <>
      <Total value={price} />
      <Text aria-live="polite">{count} left</Text>
      {note && <Text role="status">{note}</Text>}
      {note && <LiveRegion announcement="Paid" />}
    </>
  );
  render(page('10 TL', 3));
  expect(announce).not.toHaveBeenCalled();
  screen.rerender(page('12 TL', 2, 'Saved'));
  expect(announce.mock.calls.map(([words]) => words)).toEqual(['12 TL', '2 left', 'Saved', 'Paid']);
  screen.rerender(page('12 TL', 2, 'Saved'));
  expect(announce).toHaveBeenCalledTimes(4);
});
