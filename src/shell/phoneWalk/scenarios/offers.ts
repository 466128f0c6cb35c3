import { press, see, signIn } from '../phone';

export const walk = async () => {
  await signIn();
  await press('Menü');
  await press('Seyahatlerim', 'menuitem');
  await press(/Ankara ESB/);
  await press('İptal ve iade');
  await press(/^Ayşe/, 'checkbox');
  await press('Devam et');
  await press(/^Gidiş/, 'checkbox');
  await press('Devam et');
  await see(/^Önce sana iade tutarını/);
  for (const _ of [1, 2, 3]) await press('Geri');
  await press('Değişen', 'radio');
  await press(/Kayseri/);
  await press('Bilet değişikliği');
  await press('Öde');
  await see('Ödeme seçenekleri');
};
