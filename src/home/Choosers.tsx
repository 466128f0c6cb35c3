import { CurrencyChooserModal, LanguageChooserModal } from '@/refdata/choosers/choosers';

/** What the menu's rows for currency and language open over the home screen. */
export const Choosers = () => (
  <>
    <CurrencyChooserModal />
    <LanguageChooserModal />
  </>
);
