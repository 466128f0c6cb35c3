import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ImageAssets } from '@/ui/ImageAssets';
import { EstimatedPriceCalendar } from './PriceCalendar';

test('shows the month of the selected day, and loads prices only when another month is selected', () => {
  jest.useFakeTimers({ now: new Date('2026-12-20T12:00:00Z') });
  const load = jest.fn();
  const state = { SessionTracer: { user: { languageCode: 'en' } }, StaticData: { languages: { values: {} } } };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <EstimatedPriceCalendar
        title="Departure"
        icon={ImageAssets.departure_icon_colored}
        calendar={{
          from: '2026-12-24',
          days: [
            { date: '2026-12-24', price: 500, currency: 'TRY' },
            { date: '2027-01-05', price: 600, currency: 'TRY' },
          ],
          selected: '2027-01-05',
        }}
        isLoading={false}
        height={0.3}
        onSelect={() => {}}
        onLoad={load}
      />
    </Provider>,
  );
  const choose = (month: string) => {
    fireEvent.press(screen.getByRole('button', { name: /^Departure/ }));
    fireEvent.press(screen.getByRole('radio', { name: month }));
  };
  choose('January');
  expect(load).not.toHaveBeenCalled();
  choose('February');
  expect(load).toHaveBeenCalledWith('2027-02-01', true);
});
