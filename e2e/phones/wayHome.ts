import type { LivingPhone } from './livingPhone';

const backOrClose = /^(Geri|Kapat|Vazgeç)$/;

/** From wherever he is, a traveller finds back to the home page; else this tells why not. */
export async function wayHome(phone: LivingPhone, isIos: boolean): Promise<readonly string[]> {
  const { store, navigation } = phone.global.lormo!;
  const shape = () => JSON.stringify([phone.route, navigation.screenDepth(), phone.words]);
  for (let waited = 0; phone.isWaiting && waited < 120; waited += 1) await phone.rest(1000);
  if (phone.isWaiting) return [`waits without an end at ${phone.route}`];
  await phone.closePopups();
  phone.takeLeft();
  for (let steps = 0; steps < 20; steps += 1) {
    const { route, said } = phone;
    if (phone.isEmpty) return [`an empty page at ${route}`];
    if (route === 'HomeEntry' && phone.offers('tab', 'Uçak')) return [];
    const before = shape();
    const heard = said.length;
    if (!isIos) await phone.back();
    else if (phone.offers('button', backOrClose)) await phone.tap('button', backOrClose);
    else if (!phone.hasWayOut) return [`no way out of ${route}`];
    // What a swipe does
    else store.dispatch(navigation.navigate('BACK'));
    await phone.rest(1000);
    if (phone.takeLeft()) return [`the back key leaves the app at ${route}`];
    if (shape() === before && heard === said.length) return [`the back key does nothing at ${route}`];
    await phone.closePopups();
  }
  return [`no way home from ${phone.route}`];
}
