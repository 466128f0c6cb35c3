import { NavigationRouteContext } from '@react-navigation/native';
import { configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { flightBasket } from '@/basket/gallery/flightSample';
import { texts as bookingTexts } from '@/basket/texts';
import { texts as coreTexts } from '@/core/texts';
import { UserModel } from '@/core/user';
import { TicketDetailScreen } from './TicketDetailScreen';

jest.mock('./DetailPage', () => ({ DetailPage: ({ children }: { children: unknown }) => children }));
const mockBasket = { basket: undefined as unknown };
jest.mock('./useBasket', () => ({ useBasket: () => mockBasket }));

const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...bookingTexts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const none = { values: {} };
const codes = ['IST', 'ADB', 'ESB', 'SAW'].map((code) => [code, { CityCode: code }]);
const start = {
  SessionTracer: { user: UserModel({ languageCode: 'en', currencyCode: 'TRY' }) },
  StaticData: {
    languages: { values: languages },
    localizedAirlines: none,
    localizedAirports: none,
    localizedAirportCities: none,
    airports: { values: Object.fromEntries(codes) },
    currencyRates: { values: [] },
  },
};

test('shows the travellers and tickets of each group, and the free baggage of the first', () => {
  const [ayse, jan, deniz] = flightBasket.passengers;
  mockBasket.basket = {
    ...flightBasket,
    products: flightBasket.products.map((product, index) => ({ ...product, GroupId: index + 1 })),
    passengers: [ayse, jan, { ...deniz, SequenceNo: 100, SelectedFlightPackage: { PackageName: 'LIGHT' } }],
  };
  const store = configureStore({ reducer: (state = start, _: UnknownAction) => state });
  render(
    <NavigationRouteContext value={{ key: 'ticket', name: 'TicketDetail', params: { basketId: 9001 } }}>
      <Provider store={store}>
        <TicketDetailScreen />
      </Provider>
    </NavigationRouteContext>,
  );
  const card = within(screen.getByTestId('Ayşe Yılmaz'));
  expect(card.getByText('235240010871')).toBeOnTheScreen();
  expect(card.getByText('235240020871')).toBeOnTheScreen();
  expect(screen.getByText('Baggage (outbound) 2x20 kg')).toBeOnTheScreen();
  expect(screen.queryByText(/^Baggage \(return/)).toBeNull();
});
