import { type ReactNode, useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { openOverlays, useBackButton } from '@/core/back';
import { resetRoute } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { userIsMember } from '@/core/user';
import { userActions } from '@/core/userActions';
import { isTyping } from '@/ui/focus';
import { HeaderChat } from '@/ui/HeaderChat';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Space } from '@/ui/theme';

/** Points were spent or earned: the member's details are asked for anew. */
const goHome = (): Step<boolean> => (dispatch, getState) => {
  if (userIsMember(getState())) void dispatch(userActions.fillUserDetails(undefined, true));
  dispatch(resetRoute());
  return true;
};

/** What was bought, right after it was paid. Back leads home, never to the bank. */
export function PaidPage({ children }: { readonly children: ReactNode }) {
  const dispatch = useDispatch();
  useBackButton(() => dispatch(goHome()));
  useEffect(() => {
    const asking = setInterval(() => {
      // Not over the code that keeps the card, nor into what is being typed
      if (openOverlays() || isTyping()) return;
      clearInterval(asking);
      dispatch(userActions.rateUs());
    }, 5000);
    return () => clearInterval(asking);
  }, [dispatch]);
  return (
    <>
      <ScreenHeader titleKey="MasterTitleCheckOut" onBackPress={goHome}>
        <HeaderChat />
      </ScreenHeader>
      <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: Space.group, padding: Space.edge },
});
