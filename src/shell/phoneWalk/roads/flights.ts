import { back, press, see, type } from '../phone';

export const walk = async () => {
  await press(/^Yolcu Bilgileri/i);
  await back();
  await press(/^Gidiş tarihi/);
  await back();
  await press('Uçuş ara');
  await press('Detaylar');
  await back();
  await press('Sırala');
  await press('Fiyat (azalan)', 'radio');
  await press('Uygula');
  await press('Filtrele');
  await press('Havayolu', 'tab');
  await press('Uygula');
  await press('Menü');
  await press('Para birimini seç', 'menuitem');
  await back();
  await press('Fiyat alarmı');
  await type(/^E-posta/, 'a@b.example');
  await press('Alarmı kur');
  await see('Alarmın kuruldu');
  await back();
  await press(/\d\d:\d\d - \d\d:\d\d/);
  await see('Yolcu Bilgileri');
};
