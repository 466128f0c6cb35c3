import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { type TravelInsuranceQuote, useTravelInsurance } from './travelOffer';

const quote: TravelInsuranceQuote = {
  ChargeAmount: 60,
  ChargeCurrency: 'TRY',
  DynamicContent: {
    ProductInformation: {},
    PopUpInformation: { DynamicPopUpInformationContent: { DynamicPopUpInformationCategories: [] } },
  },
};
const start = {
  isSelected: true,
  price: { amount: 50, currency: 'TRY' },
  insuredCount: 1,
  insured: [],
  declarations: [],
  cover: { title: '', parts: [] },
};
const reservation = { products: [], insuranceProducts: [{ IsSelected: true }] };

/** Renders the hook for a reservation, which starts with the form's offer, or for a form without one. */
function open(given: Partial<Parameters<typeof useTravelInsurance>[0]> = { basket: reservation, initialOffer: start }) {
  let answer: (quote?: TravelInsuranceQuote | null) => void = () => {};
  const wrapper = ({ children }: { readonly children: ReactNode }) => (
    <Provider store={configureStore({ reducer: () => ({}) })}>{children}</Provider>
  );
  const ask = () => () =>
    new Promise<TravelInsuranceQuote | null | undefined>((tell) => {
      answer = tell;
    });
  const { result, rerender } = renderHook(
    ({ of }: { readonly of: string }) =>
      useTravelInsurance({ basket: { products: [] }, fetchQuote: ask, requestKey: of, ...given }),
    { wrapper, initialProps: { of: '1' } },
  );
  return {
    /** Changes the travellers. */
    others: (of: string) => act(async () => rerender({ of })),
    now: () => result.current,
    answered: (quote?: TravelInsuranceQuote | null) => act(async () => answer(quote)),
  };
}

test('keeps a choice made before the response arrives', async () => {
  const { now, answered } = open();
  act(() => void now()!.toggle());
  await answered(quote);
  expect([now()!.offer.price.amount, now()!.isSelected]).toEqual([60, false]);
});

test('stays declined after the travellers change', async () => {
  const { now, answered, others } = open({});
  await answered(quote);
  expect(now()!.isSelected).toBe(true);
  act(() => void now()!.toggle());
  await others('2');
  await answered({ ...quote, ChargeAmount: 120 });
  expect([now()!.offer.price.amount, now()!.isSelected]).toEqual([120, false]);
});

test.each([
  ['no answer leaves the insurance that was taken', undefined, true],
  ['an insurer who offers nothing takes it away', null, undefined],
] as const)('%s', async (_, reply, isSelected) => {
  const { now, answered } = open();
  await answered(reply);
  expect(now()?.isSelected).toBe(isSelected);
});
