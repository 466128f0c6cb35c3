import { press, see, signIn } from '../phone';

export const walk = async () => {
  await signIn();
  await press('Menü');
  await press('Hesap bilgilerim', 'menuitem');
  await press('Profilim', 'menuitem');
  await see('Numaran onaylı');
  await press('Menü');
  await press('Çıkış yap', 'menuitem');
  // The menu stays open for guests
  await see('Giriş yap');
};
