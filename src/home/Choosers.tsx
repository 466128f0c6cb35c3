import { CurrencyChooserModal, LanguageChooserModal } from '@/refdata/choosers/choosers';

/** Currency and language dialogs, opened from the side menu. */
export const Choosers = () => (
  <>
    <CurrencyChooserModal />
    <LanguageChooserModal />
  </>
);
