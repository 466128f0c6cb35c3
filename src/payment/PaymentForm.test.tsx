import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Activity } from '@/core/activity';
import { texts as coreTexts } from '@/core/texts';
import { LoginStatus, UserModel } from '@/core/user';
import { Money } from '@/refdata/money';
import { activePayment } from './activePayment';
import { Congratulations } from './Congratulations';
import { createPaymentForm } from './form';
import { PaymentForm } from './PaymentForm';
import { PaymentSuccessPage } from './PaymentSuccessPage';
import { PointsSheet } from './PointsSheet';
import { groupByProgramme } from './plans';
import type { Purchase } from './purchase';
import { areCardsMissing, plans, savedCards } from './slice';
import { texts } from './texts';
import { updateCardField, updateSelection } from './thunks';

let mockReply: object = { failure: 'noResponse' };
jest.mock('@/core/session', () => ({
  ...jest.requireActual('@/core/session'),
  queryApi: () => async () => mockReply,
}));
jest.mock('@/core/memberDetails', () => ({
  ...jest.requireActual('@/core/memberDetails'),
  refreshPoints: () => () => undefined,
}));
const mockNavigate = jest.fn();
jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  navigate: (...move: readonly unknown[]) => {
    mockNavigate(...move);
    return () => true;
  },
}));
jest.mock('@/core/backButton', () => ({
  ...jest.requireActual('@/core/backButton'),
  useBackButton: () => undefined,
}));

const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...texts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const user = UserModel({ languageCode: 'en', loginStatus: LoginStatus.Actual });
const show = (content: React.ReactElement, changes: Partial<UserModel> = {}) => {
  const given = {
    SessionTracer: { user: { ...user, ...changes } },
    StaticData: { languages: { values: languages }, currencyRates: { values: [] } },
  };
  const reducer = combineReducers({
    SessionTracer: () => given.SessionTracer,
    StaticData: () => given.StaticData,
    Payment: combineReducers({ plans, savedCards, areCardsMissing }),
    Activity,
  });
  render(<Provider store={configureStore({ reducer })}>{content}</Provider>);
};
const due = Money(1000, 'TRY');
const purchase = { due, plans: {}, card: { codeLengths: [3], canBeSaved: true }, agreements: [], texts: {} };
const installments = () => screen.getByRole('button', { name: /^Instalment plans/ });

test('reloads missing plans and describes the installment options of the card', async () => {
  const form = createPaymentForm();
  show(<PaymentForm form={form} purchase={purchase as unknown as Purchase} />);
  const typed = (programme: string) =>
    act(() => updateSelection(form, () => ({ bin: { digits: '540061', programme, isDebit: false } })));
  expect(installments()).toHaveTextContent(/first 6 digits/);
  typed('');
  expect(installments()).toHaveTextContent(/Single payment/);

  fireEvent.press(installments());
  const again = await screen.findByRole('button', { name: 'Try again' });
  const option = { Id: 3, Program: 'BONUS', RemainingSum: 1000, RateOfInterest: 0, InstallmentCount: 3 };
  mockReply = { data: groupByProgramme([option]) };
  fireEvent.press(again);
  expect(await screen.findByText('3 instalments')).toBeOnTheScreen();
  typed('BONUS');
  expect(installments()).toHaveTextContent(/See instalments for your card/);
});

test.each([
  ['rejects a pasted name with a digit', false, ''],
  ['removes a digit from a composed name', true, 'Ada'],
])('%s', (_, isComposed, owner) => {
  const form = createPaymentForm();
  const { dispatch } = configureStore({ reducer: () => ({}) });
  dispatch(updateCardField(form, 'owner', 'Ad1a', purchase as never, isComposed) as never);
  expect(form.get().card.owner).toBe(owner);
});

test("a negative balance can't be used, even if more points are pending", () => {
  const points = { TotalPoint: 20, TotalUsablePoint: -5, TotalGainedPoint: 25 };
  show(<PointsSheet isVisible limit={due} points={0} onUse={() => undefined} close={() => undefined} />, {
    lormoPoint: points,
  });
  expect(screen.getByText(texts.PaymentNoUsablePoints![1])).toBeOnTheScreen();
  expect(screen.queryByRole('checkbox')).toBeNull();
});

test.each([
  [false, 1],
  [true, 0],
])('paid by a saved card: %s; offers to save it: %i', (isBySavedCard, offers) => {
  act(() => activePayment.update(() => ({ isBySavedCard }) as never));
  show(<Congratulations mask="5400-61**-****-0001" />);
  expect(screen.queryAllByRole('button', { name: 'Save my card' })).toHaveLength(offers);
});

test.each([
  ['with', 8, 8],
  ['without', 0, 7],
])("a guest's success page opens the booking %s an id in the reply", (_, basketId, opened) => {
  act(() => activePayment.update(() => ({ purchase: { basketId: 7 } }) as never));
  const page = (
    <PaymentSuccessPage product="bus" basketId={basketId} codes={[]}>
      {null}
    </PaymentSuccessPage>
  );
  show(page, { loginStatus: LoginStatus.None });
  fireEvent.press(screen.getByRole('button', { name: 'Show my booking' }));
  expect(mockNavigate).toHaveBeenLastCalledWith('BusReservationControlDetail', { basketId: opened });
});
