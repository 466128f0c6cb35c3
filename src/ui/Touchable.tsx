import type { ReactNode, Ref } from 'react';
import { type AccessibilityRole, Pressable, type StyleProp, type View, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { device } from '@/platform/device';
import { isSecondTap } from '@/platform/tap';
import { unreachable, useIsCovered } from './covered';
import type { FieldAriaProps } from './FieldFrame';
import { setLastTouched } from './focus';
import { getKeyboardProps } from './keyboardProps';
import { toScreenReaderText } from './screenReaderText';

interface Props extends FieldAriaProps {
  readonly ref?: Ref<View>;
  readonly onPress?: () => unknown;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
  /** Accessibility label; by default, the text inside. */
  readonly label?: string;
  readonly role?: AccessibilityRole;
  readonly state?: { readonly selected?: boolean; readonly checked?: boolean; readonly expanded?: boolean };
  readonly disabled?: boolean;
  readonly testID?: string;
  /** Ignores the second tap of a double tap. Default for expandable and checkable controls. */
  readonly preventDoubleTap?: boolean;
  /** Announced while collapsed. */
  readonly collapsedText?: string;
}

/** iOS has no roles for tabs and menu items. */
const iosRole = (role: AccessibilityRole) =>
  device.reportedOs === 'ios' && /^(tab|menuitem)$/.test(role) && { role: 'button' as const };
/** Browsers announce `aria-current`, not `selected`, on buttons. */
const selectedButton = { accessibilityState: { selected: true }, 'aria-current': true };

/** iOS announces expanded controls, but not collapsed ones. */
const ExpandableTouchable = (props: Props) => <Touchable {...props} collapsedText={useText()('LabelFolded') ?? ''} />;

/** The base of all tappable controls. Fades while pressed. */
export function Touchable(props: Props) {
  const { onPress, style, children, label, role = 'button', state, preventDoubleTap, collapsedText, ...rest } = props;
  const isCovered = useIsCovered();
  if (device.reportedOs === 'ios' && state?.expanded !== undefined && collapsedText === undefined)
    return <ExpandableTouchable {...props} />;
  return (
    <Pressable
      accessibilityRole={role}
      {...iosRole(role)}
      accessibilityLabel={label && toScreenReaderText(label)}
      {...(role === 'button' ? state?.selected && selectedButton : { 'aria-selected': state?.selected })}
      aria-checked={state?.checked}
      aria-expanded={state?.expanded}
      aria-valuetext={state?.expanded === false ? collapsedText : undefined}
      {...rest}
      {...(isCovered && unreachable)}
      {...getKeyboardProps(role, () => onPress?.())}
      onPress={(event) => {
        if (isSecondTap(event, preventDoubleTap ?? (state?.expanded ?? state?.checked) !== undefined)) return;
        setLastTouched(event?.currentTarget as unknown as View);
        onPress?.();
      }}
      style={({ pressed }) => [style, pressed && { opacity: 0.4 }]}
    >
      {children}
    </Pressable>
  );
}
