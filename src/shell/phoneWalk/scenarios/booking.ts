import { chooseDay, press, see, type } from '../phone';

export const walk = async () => {
  await press('Uçuş ara');
  await press(/^Pegasus/);
  await press(/Paket Light/);
  await press(/^Plus/, 'radio');
  await press('Ek bagaj');
  await press(/^Gidiş uçuşu.*İstemiyorum/);
  await press(/20 kg/, 'radio');
  await type('T.C. kimlik no', '10000000146');
  await type('Ad', 'Deniz');
  await type('Soyad', 'Kaya');
  await chooseDay(/^Doğum tarihi/, '1990-05-17');
  await type('Cep telefonu', '5321234567');
  await type('E-posta', 'deniz@example.com');
  await press('Ödemeye geç');
  await see('Ödeme seçenekleri');
  await see(/1 x 20 kg/);
};
