import type { RealisticPhone } from './realisticPhone';

const backOrClose = /^(Geri|Kapat|Vazgeç)$/;

/** Navigates back to the home screen; returns the reason if that fails. */
export async function findWayHome(phone: RealisticPhone, isIos: boolean): Promise<readonly string[]> {
  const { store, navigation } = phone.global.lormo!;
  const shape = () => JSON.stringify([phone.route, navigation.getScreenDepth(), phone.words]);
  for (let waited = 0; phone.isWaiting && waited < 120; waited += 1) {
    await phone.wait(1000);
    // The error that ends the loading may wait behind another popup
    await phone.closePopups();
  }
  if (phone.isWaiting) return [`endless loading at ${phone.route}`];
  await phone.closePopups();
  phone.takeHasLeftApp();
  for (let steps = 0; steps < 20; steps += 1) {
    const { route, popupTexts } = phone;
    if (phone.isEmpty) return [`an empty page at ${route}`];
    if (route === 'HomeEntry' && phone.offers('tab', 'Uçak')) return [];
    const before = shape();
    const popupCount = popupTexts.length;
    if (!isIos) await phone.back();
    else if (phone.offers('button', backOrClose)) await phone.tap('button', backOrClose);
    else if (!phone.hasExitButton) return [`no way to leave ${route}`];
    // Like a swipe back
    else store.dispatch(navigation.navigate('BACK'));
    await phone.wait(1000);
    if (phone.takeHasLeftApp()) return [`the back button leaves the app at ${route}`];
    if (shape() === before && popupCount === popupTexts.length) return [`the back button does nothing at ${route}`];
    await phone.closePopups();
  }
  return [`can't return home from ${phone.route}`];
}
