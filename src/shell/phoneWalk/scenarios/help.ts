import { back, press, see, type } from '../phone';

export const walk = async () => {
  await press('Menü');
  await press('Kampanyalar', 'menuitem');
  await press(/%10 indirim/);
  await back();
  await press('Geçmiş kampanyalar', 'tab');
  await back();
  await press('Menü');
  await press('İletişim', 'menuitem');
  await type(/^E-posta/, 'deniz@example.com');
  await type(/^Mesajın/, 'Merhaba');
  await press(/^Konu/);
  await press('Diğer', 'radio');
  await see('Diğer');
  await back();
};
