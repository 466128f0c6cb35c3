import { useSyncExternalStore } from 'react';
import { Pressable, type PressableStateCallbackType, ScrollView, StyleSheet, View } from 'react-native';
import { useBackToClose } from '@/core/back';
import { closeAlert, firstAlert, onAlerts } from '@/platform/alert.web';
import { Notice } from './Notice';
import { Text } from './Text';
import { Corners, Letters, Space, Tones } from './theme';
import { Window } from './Window';

/** The browser's buttons also tell whether they have the focus. */
type State = PressableStateCallbackType & { readonly focused?: boolean };
const focus = (button: View | null) => button?.focus();

/** Over the whole app: what is said in passing, and the popups, one after the other. */
export const AlertHost = () => (
  <>
    <Notice />
    <Popups />
  </>
);

function Popups() {
  const alert = useSyncExternalStore(onAlerts, firstAlert, firstAlert);
  const dismiss = () => {
    if (alert?.cancelable) closeAlert(alert);
  };
  useBackToClose(!!alert, dismiss);
  if (!alert) return null;
  const { title, message, buttons } = alert;
  const isColumn = buttons.length > 2;
  return (
    <Window isAlert label={title || message}>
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
    </Window>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: '#21212199' },
  box: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    paddingTop: Space.group,
    borderRadius: Corners.popup,
    overflow: 'hidden',
    backgroundColor: Tones.card,
    cursor: 'auto',
  },
  title: { ...Letters.title, marginBottom: 8, paddingHorizontal: Space.group, textAlign: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { ...Letters.name, paddingHorizontal: Space.group, textAlign: 'center', fontWeight: '400' },
  buttons: { flexDirection: 'row', marginTop: Space.group, borderTopWidth: 1, borderTopColor: Tones.line },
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
  below: { borderTopWidth: 1, borderTopColor: Tones.line },
  beside: { borderLeftWidth: 1, borderLeftColor: Tones.line },
  active: { backgroundColor: Tones.ground },
  label: { ...Letters.name, color: Tones.action },
});
