import { press, see, type } from '../phone';

export const walk = async () => {
  await press('Hesabım');
  await type('E-posta', 'ayse.yilmaz@example.com');
  await type('Şifre', 'Lormo2024');
  await press('Giriş yap');
  await press('Menü');
  await press('Hesap Bilgilerim', 'menuitem');
  await press('Profilim', 'menuitem');
  await see('Numaran onaylı');
  await press('Menü');
  await press('Çıkış Yap', 'menuitem');
  await see('Uçuş ara');
};
