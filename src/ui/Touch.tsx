import type { ReactNode, Ref } from 'react';
import { type AccessibilityRole, Pressable, type StyleProp, type View, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { device } from '@/platform/device';
import { isSecondTap } from '@/platform/tap';
import type { MistakeTie } from './FieldFrame';
import { setTouched } from './focus';
import { keysOf } from './keys';
import { spoken } from './spoken';

interface Props extends MistakeTie {
  readonly ref?: Ref<View>;
  readonly onPress?: () => unknown;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
  /** What a screen reader says; without one it reads the texts inside. */
  readonly label?: string;
  readonly role?: AccessibilityRole;
  readonly state?: { readonly selected?: boolean; readonly checked?: boolean; readonly expanded?: boolean };
  readonly disabled?: boolean;
  readonly testID?: string;
  /**
   * A tap leads elsewhere, and this may still be there: the second tap of a double tap doesn't count. Nor where it would
   * undo the first: what opens or is ticked does it by itself.
   */
  readonly isOnce?: boolean;
  /** What is said of what could be unfolded. */
  readonly folded?: string;
}

/** iPhones know neither tabs nor menu items: without this they would say the words alone. */
const iosRole = (role: AccessibilityRole) =>
  device.os === 'ios' && /^(tab|menuitem)$/.test(role) && { role: 'button' as const };
/** Phones tell of a selected button; browsers know only a current one. */
const selectedButton = { accessibilityState: { selected: true }, 'aria-current': true };

/** An iPhone says by itself what is unfolded, but not what could be. */
const Foldable = (props: Props) => <Touch {...props} folded={useText()('LabelFolded') ?? ''} />;

/** Everything that can be tapped: its content fades while it is pressed. */
export function Touch(props: Props) {
  const { onPress, style, children, label, role = 'button', state, isOnce, folded, ...rest } = props;
  if (device.os === 'ios' && state?.expanded !== undefined && folded === undefined) return <Foldable {...props} />;
  return (
    <Pressable
      accessibilityRole={role}
      {...iosRole(role)}
      accessibilityLabel={label && spoken(label)}
      {...(role === 'button' ? state?.selected && selectedButton : { 'aria-selected': state?.selected })}
      aria-checked={state?.checked}
      aria-expanded={state?.expanded}
      aria-valuetext={state?.expanded === false ? folded : undefined}
      {...rest}
      {...keysOf(role, () => onPress?.())}
      onPress={(event) => {
        if (isSecondTap(event, isOnce ?? (state?.expanded ?? state?.checked) !== undefined)) return;
        setTouched(event?.currentTarget as unknown as View);
        onPress?.();
      }}
      style={({ pressed }) => [style, pressed && { opacity: 0.4 }]}
    >
      {children}
    </Pressable>
  );
}
