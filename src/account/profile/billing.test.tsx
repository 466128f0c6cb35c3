import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { texts as coreTexts } from '@/core/texts';
import { LoginStatus, UserModel } from '@/core/user';
import { texts } from '../texts';
import { BillingAddressScreen } from './BillingAddressScreen';

jest.mock('@/core/navigation', () => ({ ...jest.requireActual('@/core/navigation'), useParams: () => ({}) }));

const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...texts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const listed = (...rows: { readonly Code: string }[]) => ({
  values: Object.fromEntries(rows.map((row) => [row.Code, row])),
});
const StaticData = {
  languages: { values: languages },
  countries: {
    values: {
      TR: { CountryCode: 'TR', PhonePrefix: '+90' },
      DE: { CountryCode: 'DE', PhonePrefix: '+49' },
      FR: { CountryCode: 'FR', PhonePrefix: '+33' },
    },
  },
  localizedCountries: { values: { TRen: 'Turkey', DEen: 'Germany', FRen: 'France' } },
  cities: listed({ Code: '034', Name: 'İstanbul' } as never, { Code: '035', Name: 'İzmir' } as never),
  taxOffices: listed({ Code: '1', Name: 'Konak', City: 'İzmir' } as never),
};

const open = (billingAddress: UserModel['billingAddress'], given: object = StaticData) => {
  const user = UserModel({ languageCode: 'en', loginStatus: LoginStatus.Actual, billingAddress });
  const state = { SessionTracer: { user }, StaticData: given };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <BillingAddressScreen />
    </Provider>,
  );
};

test('changing the country clears typed values; switching back restores those picked from lists', () => {
  open({ Country: 'TR', City: '034', TaxOffice: '1' });
  const pick = (list: RegExp, name: string) => {
    fireEvent.press(screen.getByRole('button', { name: list }));
    fireEvent.press(screen.getAllByText(name).at(-1)!);
  };
  pick(/^City/, 'İzmir');
  pick(/^Country/, 'Germany');
  expect(screen.getByLabelText('City*')).toHaveProp('value', '');
  fireEvent.changeText(screen.getByLabelText('City*'), 'Berlin');
  pick(/^Country/, 'France');
  expect(screen.getByLabelText('City*')).toHaveProp('value', '');
  pick(/^Country/, 'Turkey');
  expect(screen.getByRole('button', { name: 'City*, İzmir' })).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Tax office*, Konak' })).toBeOnTheScreen();
});

test('Turkish cities are picked from the list, also before the countries have loaded', () => {
  open({ Country: 'TR', City: '035' }, { ...StaticData, countries: { values: {} } });
  expect(screen.getByRole('button', { name: 'City*, İzmir' })).toBeOnTheScreen();
});
