import { screen } from '@testing-library/react-native/pure';
import type { Words } from '../phones/phone';
import type { ScenarioPhone, Step } from '../phones/scenarios';
import { back, chooseDay, press, settle, type, waitForLast } from './phone';

/** Web views are mocked, so scenarios end at the bank's page. */
class BankReached extends Error {}

const showsText = (words: Words) => screen.queryAllByText(words, { exact: false }).length > 0;
const phone: ScenarioPhone = {
  tap: (role, name) => press(name, role as 'button'),
  type,
  chooseDay,
  back,
  showsText,
  showsPopup: showsText,
  until: (what, get) => waitForLast(what, () => [get()].filter((found) => !!found)) as never,
  bank: () => {
    throw new BankReached();
  },
  restart: () => {
    throw new Error('The component tree can only be rendered once');
  },
};
/** Plays a scenario in the component tree. */
export async function play(steps: readonly Step[]) {
  try {
    for (const step of steps) {
      await step(phone);
      await settle();
    }
  } catch (error) {
    if (!(error instanceof BankReached)) throw error;
  }
}
