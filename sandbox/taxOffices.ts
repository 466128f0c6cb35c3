/** Province number, province name, tax offices. */
const provinces = `
01 Adana: 5 Ocak, Yüreğir, Seyhan, Ziyapaşa, Çukurova, Ceyhan, Kozan, Karataş
02 Adıyaman: Adıyaman, Kahta
03 Afyonkarahisar: Tınaztepe, Kocatepe, Dinar, Bolvadin, Emirdağ, Sandıklı
04 Ağrı: Ağrı, Doğubayazıt, Patnos
05 Amasya: Amasya, Merzifon, Gümüşhacıköy, Taşova, Suluova
06 Ankara: Anadolu, Yıldırım Beyazıt, Seğmenler, Dikimevi, Doğanbey, Yeğenbey, Yenimahalle, Çankaya, Kızılbey, Mithatpaşa, Ulus, Keçiören, Kahramankazan, Maltepe, Başkent, Cumhuriyet, Hitit, Etimesgut, Ostim, Gölbaşı, Sincan, Polatlı, Şereflikoçhisar, Beypazarı
07 Antalya: Üçkapılar, Kalekapı, Muratpaşa, Düden, Kurumlar, Antalya İhtisas, Alanya, Serik, Manavgat, Elmalı, Kemer, Kumluca
08 Artvin: Artvin, Hopa, Arhavi
09 Aydın: Efeler, Güzelhisar, Nazilli, Söke, Çine, Germencik, Kuşadası, Didim
10 Balıkesir: Karesi, Kurtdereli, Ayvalık, Bandırma, Burhaniye, Edremit, Gönen, Susurluk, Erdek
11 Bilecik: Bilecik, Bozüyük
12 Bingöl: Bingöl
13 Bitlis: Bitlis, Tatvan
14 Bolu: Bolu, Gerede
15 Burdur: Burdur, Bucak
16 Bursa: Osmangazi, Yıldırım, Çekirge, Setbaşı, Uludağ, Yeşil, Nilüfer, Ertuğrulgazi, Gökdere, Gemlik, İnegöl, Karacabey, Mustafakemalpaşa, Mudanya, Orhangazi, İznik, Yenişehir
17 Çanakkale: Çanakkale, Biga, Çan, Gelibolu, Ayvacık
18 Çankırı: Çankırı
19 Çorum: Çorum, Sungurlu
20 Denizli: Saraylar, Çınar, Gökpınar, Pamukkale, Sarayköy, Acıpayam, Tavas, Çivril
21 Diyarbakır: Gökalp, Süleyman Nazif, Cahit Sıtkı Tarancı
22 Edirne: Arda, Kırkpınar, Keşan, Uzunköprü, Havsa, İpsala
23 Elazığ: Harput, Hazar
24 Erzincan: Fevzipaşa, Tercan
25 Erzurum: Aziziye, Kazımkarabekir
26 Eskişehir: Battalgazi, İki Eylül, Taşbaşı, Yunus Emre, Sivrihisar
27 Gaziantep: Suburcu, Şehitkâmil, Şahinbey, Gazikent, Kozanlı, Nizip, İslahiye
28 Giresun: Giresun, Bulancak, Görele, Şebinkarahisar
29 Gümüşhane: Gümüşhane
30 Hakkari: Hakkari, Yüksekova
31 Hatay: Antakya, Şükrükanatlı, İskenderun Sahil, İskenderun Asım Gündüz, Dörtyol, Kırıkhan, Reyhanlı, Samandağ
32 Isparta: Davraz, Kaymakkapı, Eğirdir, Yalvaç
33 Mersin: İstiklal, Uray, Liman, Toros, Mersin İhtisas, Erdemli, Silifke, Anamur, Kızılmurat, Şehitkerim
34 İstanbul: Adalar, Alemdağ, Anadolu Kurumlar, Atışalanı, Avcılar, Bağcılar, Bakırköy, Başakşehir, Bayrampaşa, Beşiktaş, Beykoz, Beylikdüzü, Beyoğlu, Boğaziçi Kurumlar, Büyükçekmece, Büyük Mükellefler, Çatalca, Davutpaşa, Erenköy, Esenler, Esenyurt, Fatih, Galata, Gaziosmanpaşa, Göztepe, Güneşli, Güngören, Halkalı, Hisar, Hocapaşa, İkitelli, Kadıköy, Kâğıthane, Kartal, Kasımpaşa, Kocamustafapaşa, Kozyatağı, Küçükçekmece, Küçükköy, Küçükyalı, Maltepe, Marmara Kurumlar, Maslak, Mecidiyeköy, Merter, Pendik, Sarıgazi, Sarıyer, Silivri, Sultanbeyli, Şile, Şişli, Tuzla, Ümraniye, Üsküdar, Yakacık, Yenibosna, Zeytinburnu, Zincirlikuyu
35 İzmir: Basmane, Belkahve, Bornova, Buca, Çakabey, Ege, Hasan Tahsin, İzmir İhtisas, Kadifekale, Karşıyaka, Kemeraltı, Konak, Kordon, Şirinyer, Taşıtlar, Yamanlar, Çiğli, Gaziemir, Balçova, Bayındır, Bergama, Çeşme, Dikili, Foça, Menderes, Menemen, Ödemiş, Selçuk, Tire, Torbalı, Urla, Kemalpaşa
36 Kars: Kars, Sarıkamış
37 Kastamonu: Kastamonu, Tosya, Taşköprü
38 Kayseri: Mimar Sinan, Erciyes, Kaleönü, Gevher Nesibe, Develi, Pınarbaşı, Bünyan
39 Kırklareli: Kırklareli, Lüleburgaz, Babaeski
40 Kırşehir: Kırşehir, Kaman
41 Kocaeli: Tepecik, Alemdar, Acısu, Gebze, İlyasbey, Uluçınar, Körfez, Karamürsel, Kocaeli İhtisas
42 Konya: Selçuk, Mevlana, Meram, Alaaddin, Akşehir, Ereğli, Beyşehir, Cihanbeyli, Çumra, Seydişehir, Ilgın, Kulu, Karapınar
43 Kütahya: 30 Ağustos, Çinili, Gediz, Simav, Tavşanlı, Emet
44 Malatya: Fırat, Beydağı
45 Manisa: Alaybey, Mesir, Akhisar, Alaşehir, Demirci, Kırkağaç, Salihli, Sarıgöl, Saruhanlı, Soma, Turgutlu, Adil Oral
46 Kahramanmaraş: Aslanbey, Aksu, Elbistan, Afşin, Pazarcık
47 Mardin: Mardin, Kızıltepe, Nusaybin, Midyat
48 Muğla: Muğla, Bodrum, Fethiye, Köyceğiz, Milas, Marmaris, Yatağan, Datça, Ortaca
49 Muş: Muş
50 Nevşehir: Nevşehir, Avanos, Ürgüp
51 Niğde: Niğde, Bor
52 Ordu: Boztepe, Köprübaşı, Fatsa, Ünye
53 Rize: Kaçkar, Yeşilçay, Çayeli, Pazar, Ardeşen
54 Sakarya: Gümrükönü, Ali Fuat Cebesoy, Sapanca, Akyazı, Geyve, Hendek, Karasu
55 Samsun: 19 Mayıs, Gaziler, Zafer, Çarşamba, Bafra, Terme, Havza, Vezirköprü
56 Siirt: Siirt
57 Sinop: Sinop, Boyabat, Gerze
58 Sivas: Kale, Site, Şarkışla
59 Tekirdağ: Süleymanpaşa, Namık Kemal, Çerkezköy, Çorlu, Çorlu İhtisas, Hayrabolu, Malkara, Muratlı, Şarköy, Saray
60 Tokat: Tokat, Turhal, Niksar, Erbaa, Zile
61 Trabzon: Hızırbey, Karadeniz, Akçaabat, Of, Vakfıkebir, Sürmene
62 Tunceli: Tunceli
63 Şanlıurfa: Şehitlik, Topçu Meydanı, Siverek, Viranşehir, Birecik
64 Uşak: Uşak, Banaz, Eşme
65 Van: Van, Erciş
66 Yozgat: Yozgat, Boğazlıyan, Sorgun, Yerköy
67 Zonguldak: Uzunmehmet, Karaelmas, Ereğli, Çaycuma, Devrek
68 Aksaray: Aksaray
69 Bayburt: Bayburt
70 Karaman: Karaman, Ermenek
71 Kırıkkale: Irmak, Kaletepe
72 Batman: Batman
73 Şırnak: Şırnak, Cizre, Silopi
74 Bartın: Bartın
75 Ardahan: Ardahan
76 Iğdır: Iğdır
77 Yalova: Yalova
78 Karabük: Karabük, Safranbolu, Eskipazar
79 Kilis: Kilis
80 Osmaniye: Osmaniye, Kadirli, Düziçi
81 Düzce: Düzce, Akçakoca`;

const alphabetical = (a: { Name: string }, b: { Name: string }) => a.Name.localeCompare(b.Name, 'tr');

// Codes begin with 0, or JavaScript objects would sort them as numbers.
const rows = provinces
  .trim()
  .split('\n')
  .map((line) => {
    const [, number = '', name = '', offices = ''] = /^(\d+) ([^:]+): (.*)/.exec(line) ?? [];
    return { number: Number(number), code: `0${number}`, name, offices: offices.split(', ') };
  });

export const billingCities = rows
  .map(({ number, code, name }) => ({ Id: number, Code: code, Name: name, UyumSoftId: 1000 + number }))
  .sort(alphabetical);

export const taxOffices = rows
  .flatMap(({ number, code, name, offices }) =>
    offices.map((office, at) => ({
      Id: number * 100 + at,
      Code: `${code}${201 + at}`,
      Name: office,
      City: name,
      UyumSoftId: 20_000 + number * 100 + at,
    })),
  )
  .sort(alphabetical);
