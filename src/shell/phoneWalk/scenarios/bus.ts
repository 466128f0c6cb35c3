import { back, press, see, type } from '../phone';

export const walk = async () => {
  await press('Otobüs', 'tab');
  await press('Otobüs ara');
  await press('Sırala');
  await press('Fiyat (artan)', 'radio');
  await press('Uygula');
  await press('Filtrele');
  await press('Saat', 'tab');
  await press('Uygula');
  await press('Ege Rüzgârı');
  await press(/^Koltuk \d+, .*boş$/);
  await press('Kadın');
  await press('Onayla ve devam et');
  await type('T.C. kimlik no', '10000000146');
  await type('Ad', 'Deniz');
  await type('Soyad', 'Kaya');
  await type('Cep telefonu', '5321234567');
  await type('E-posta', 'deniz@example.com');
  await type('Kart numarası', '5400 6100 0000 0001');
  await type('Kart üzerindeki ad soyad', 'Deniz Kaya');
  await type('Son kullanma tarihi', '12/30');
  await type('Güvenlik kodu (CVV)', '123');
  await press('Ödemeyi yap');
  await see('Banka onayı');
  await back();
  await see('Ödeme seçenekleri');
};
