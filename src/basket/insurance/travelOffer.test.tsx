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
const initialOffer = {
  isSelected: true,
  price: { amount: 50, currency: 'TRY' },
  insuredCount: 1,
  insured: [],
  declarations: [],
  cover: { title: '', parts: [] },
};
const reservation = { products: [], insuranceProducts: [{ IsSelected: true }] };

/** Renders the hook for a reservation with the form's offer, or with other arguments. */
function renderOffer(args: Partial<Parameters<typeof useTravelInsurance>[0]> = { basket: reservation, initialOffer }) {
  let resolveQuote: (quote?: TravelInsuranceQuote | null) => void = () => {};
  const wrapper = ({ children }: { readonly children: ReactNode }) => (
    <Provider store={configureStore({ reducer: () => ({}) })}>{children}</Provider>
  );
  const fetchQuote = () => () =>
    new Promise<TravelInsuranceQuote | null | undefined>((resolve) => {
      resolveQuote = resolve;
    });
  const { result, rerender } = renderHook(
    ({ requestKey }: { readonly requestKey: string }) =>
      useTravelInsurance({ basket: { products: [] }, fetchQuote, requestKey, ...args }),
    { wrapper, initialProps: { requestKey: '1' } },
  );
  return {
    changeTravellers: (requestKey: string) => act(async () => rerender({ requestKey })),
    getOffer: () => result.current,
    reply: (quote?: TravelInsuranceQuote | null) => act(async () => resolveQuote(quote)),
  };
}

test('keeps a choice made before the response arrives', async () => {
  const { getOffer, reply } = renderOffer();
  act(() => void getOffer()!.toggle());
  await reply(quote);
  expect([getOffer()!.offer.price.amount, getOffer()!.isSelected]).toEqual([60, false]);
});

test('stays declined after the travellers change', async () => {
  const { getOffer, reply, changeTravellers } = renderOffer({});
  await reply(quote);
  expect(getOffer()!.isSelected).toBe(true);
  act(() => void getOffer()!.toggle());
  await changeTravellers('2');
  await reply({ ...quote, ChargeAmount: 120 });
  expect([getOffer()!.offer.price.amount, getOffer()!.isSelected]).toEqual([120, false]);
});

test.each([
  ['a failed request keeps the selected insurance', undefined, true],
  ['a response without an offer removes the insurance', null, undefined],
] as const)('%s', async (_, quote, isSelected) => {
  const { getOffer, reply } = renderOffer();
  await reply(quote);
  expect(getOffer()?.isSelected).toBe(isSelected);
});
