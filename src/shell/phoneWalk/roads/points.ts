import { back, press, see, type } from '../phone';

export const walk = async () => {
  await press('Hesabım');
  await type('E-posta', 'ayse.yilmaz@example.com');
  await type('Şifre', 'Lormo2024');
  await press('Giriş yap');
  await press('Menü');
  await press('Puan İşlemlerim', 'menuitem');
  await press('Kredi Kartı Puanlarımı Çevir', 'menuitem');
  await press(/^Bonus kartım/, 'radio');
  await press('Puan sorgula');
  await type('Çevirmek istediğin puan', '5');
  await press('Çevir');
  await see('İşlemin başarıyla tamamlandı!');
  await press('Bitir');
  await press('Menü');
  await press('Puan İşlemlerim', 'menuitem');
  await press('Puan Detaylarım', 'menuitem');
  await press(/Alışverişinden kazandın/);
  await back();
  await press(/^Tarih aralığını değiştir/);
  await press('Uygula');
  await see(/Alışverişinden kazandın/);
};
