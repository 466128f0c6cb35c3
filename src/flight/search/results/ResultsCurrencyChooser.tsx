/*
 * Lets the user pick one of a fixed set of currencies in a modal, with checkboxes drawn as radio
 * buttons.
 */
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userActions } from '@/core/userActions';
import { CenteredModal } from '@/ui/CenteredModal';
import { Checkbox } from '@/ui/Checkbox';

/**
 * Each code also completes a dictionary key, such as BaseCurrency_USD, so a new entry needs its
 * text. If the current currency isn't listed, no box is checked.
 */
const codes = ['TRY', 'USD', 'EUR', 'SAR'] as const;

export function ResultsCurrencyChooser({
  isVisible,
  close,
}: {
  readonly isVisible: boolean;
  readonly close: () => void;
}) {
  const dispatch = useDispatch();
  const text = useText();
  const current = useSelector(({ SessionTracer }) => SessionTracer.user.currencyCode);
  return (
    <CenteredModal
      isVisible={isVisible}
      closeModal={close}
      title={text('MasterChooseCurrency')}
      content={codes.map((code) => (
        <Checkbox
          key={code}
          parentStyle={{ alignItems: 'flex-start' }}
          checkedIcon="dot-circle-o"
          uncheckedIcon="circle-o"
          title={text(`BaseCurrency_${code}`)}
          checked={code === current}
          onPress={() => {
            // Closes right after the dispatch, even when the current currency is pressed again.
            dispatch(userActions.setCurrency(code));
            close();
          }}
        />
      ))}
    />
  );
}
