import { back, press, see, signIn, type } from '../phone';

export const walk = async () => {
  await signIn();
  await press('Menü');
  await press('Puan işlemlerim', 'menuitem');
  await press('Kredi kartı puanlarımı çevir', 'menuitem');
  await press(/^Bonus kartım/, 'radio');
  await press('Puan sorgula');
  await type('Çevirmek istediğin puan', '5');
  await press('Çevir');
  await see('İşlemin başarıyla tamamlandı!');
  await press('Bitir');
  await press('Menü');
  await press('Puan işlemlerim', 'menuitem');
  await press('Puan detaylarım', 'menuitem');
  await press(/Alışverişinden kazandın/);
  await back();
  await press(/^Tarih aralığını değiştir/);
  await press('Uygula');
  await see(/Alışverişinden kazandın/);
};
