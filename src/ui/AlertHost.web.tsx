import { useSyncExternalStore } from 'react';
import { Pressable, type PressableStateCallbackType, ScrollView, StyleSheet, View } from 'react-native';
import { useBackToClose } from '@/core/backButton';
import { closeAlert, getFirstAlert, subscribeToAlerts } from '@/platform/alert.web';
import { ModalPortal } from './ModalPortal';
import { Text } from './Text';
import { Toast } from './Toast';
import { Palette, Radius, Spacing, Typography } from './theme';

/** On the web, `Pressable` also reports the focus. */
type State = PressableStateCallbackType & { readonly focused?: boolean };
const focus = (button: View | null) => button?.focus();

/** Renders toasts and the alert queue above the app. */
export const AlertHost = () => (
  <>
    <Toast />
    <Popups />
  </>
);

function Popups() {
  const alert = useSyncExternalStore(subscribeToAlerts, getFirstAlert, getFirstAlert);
  const dismiss = () => {
    if (alert?.cancelable) closeAlert(alert);
  };
  useBackToClose(!!alert, dismiss, 'alert');
  if (!alert) return null;
  const { title, message, buttons } = alert;
  const isColumn = buttons.length > 2;
  return (
    <ModalPortal isAlert label={title || message}>
      <Pressable style={styles.ground} onPress={dismiss} tabIndex={-1}>
        <View key={alert.id} style={styles.box} onStartShouldSetResponder={() => true}>
          {!!title && (
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
          )}
          {!!message && (
            <ScrollView style={styles.scroll}>
              <Text style={styles.message}>{message}</Text>
            </ScrollView>
          )}
          <View style={[styles.buttons, isColumn && styles.column]}>
            {buttons.map((button, index) => (
              <Pressable
                key={index}
                ref={index ? undefined : focus}
                role="button"
                style={({ pressed, focused }: State) => [
                  styles.button,
                  index > 0 && (isColumn ? styles.below : styles.beside),
                  (pressed || focused) && styles.active,
                ]}
                onPress={() => closeAlert(alert, button)}
              >
                <Text style={styles.label}>{button.text}</Text>
              </Pressable>
            ))}
          </View>
        </View>
      </Pressable>
    </ModalPortal>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: '#21212199' },
  box: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    paddingTop: Spacing.group,
    borderRadius: Radius.popup,
    overflow: 'hidden',
    backgroundColor: Palette.card,
    cursor: 'auto',
  },
  title: { ...Typography.title, marginBottom: 8, paddingHorizontal: Spacing.group, textAlign: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { ...Typography.headline, paddingHorizontal: Spacing.group, textAlign: 'center', fontWeight: '400' },
  buttons: { flexDirection: 'row', marginTop: Spacing.group, borderTopWidth: 1, borderTopColor: Palette.divider },
  column: { flexDirection: 'column' },
  button: {
    flexGrow: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  below: { borderTopWidth: 1, borderTopColor: Palette.divider },
  beside: { borderLeftWidth: 1, borderLeftColor: Palette.divider },
  active: { backgroundColor: Palette.background },
  label: { ...Typography.headline, color: Palette.action },
});
