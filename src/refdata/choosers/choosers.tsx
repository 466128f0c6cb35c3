import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { currencies, type LanguageCode, languages, userCurrency, userLanguage } from '@/core/user';
import { BaseScreen } from '@/ui/BaseScreen';
import { ChooserModal } from './ChooserModal';
import { setChooseCurrencyVisibility, setChooseLanguageVisibility } from './slice';
import { updateCurrency, updateLanguage } from './thunks';

/** Language names in their own language. */
const languageNames: Readonly<Record<LanguageCode, string>> = { tr: 'Türkçe', en: 'English', de: 'Deutsch' };
export const getLanguageName = (code: string) => languageNames[code as LanguageCode] ?? languageNames.tr;

export function CurrencyChooserModal() {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <BaseScreen>
      <ChooserModal
        isVisible={useSelector(({ Home }) => Home.chooseCurrency.isVisible)}
        title={text('MasterChooseCurrency')}
        items={currencies.map((code) => ({ code, value: text(`BaseCurrency_${code}`) ?? '' }))}
        current={useSelector(userCurrency)}
        close={() => dispatch(setChooseCurrencyVisibility(false))}
        apply={(code) => dispatch(updateCurrency(code))}
      />
    </BaseScreen>
  );
}

export function LanguageChooserModal() {
  const dispatch = useDispatch();
  return (
    <ChooserModal
      isVisible={useSelector(({ Home }) => Home.chooseLanguage.isVisible)}
      title={useText()('MasterLanguageUppercase')}
      items={languages.map((code) => ({ code, value: languageNames[code] }))}
      current={useSelector(userLanguage)}
      close={() => dispatch(setChooseLanguageVisibility(false))}
      apply={(code) => dispatch(updateLanguage(code))}
    />
  );
}
