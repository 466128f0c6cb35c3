import { press, see, signIn } from '../phone';

export const walk = async () => {
  await signIn();
  await press('Menü');
  await press('Hesap Bilgilerim', 'menuitem');
  await press('Profilim', 'menuitem');
  await see('Numaran onaylı');
  await press('Menü');
  await press('Çıkış Yap', 'menuitem');
  await see('Uçuş ara');
};
