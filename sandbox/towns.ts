/**
 * Turkish towns with a bus terminal or hotels: name, province if different, latitude, longitude, popularity (1 to 5),
 * and "hotels" if there is no terminal. The first 81 are the provincial capitals.
 */
const rows = `
Adana,,37.00,35.32,4
Adıyaman,,37.76,38.28,2
Afyonkarahisar,,38.76,30.54,3
Ağrı,,39.72,43.05,1
Aksaray,,38.37,34.03,2
Amasya,,40.65,35.83,2
Ankara,,39.92,32.85,5
Antalya,,36.89,30.70,5
Ardahan,,41.11,42.70,1
Artvin,,41.18,41.82,1
Aydın,,37.85,27.84,3
Balıkesir,,39.65,27.88,3
Bartın,,41.64,32.34,1
Batman,,37.88,41.13,2
Bayburt,,40.26,40.22,1
Bilecik,,40.14,29.98,1
Bingöl,,38.88,40.50,1
Bitlis,,38.40,42.11,1
Bolu,,40.73,31.61,2
Burdur,,37.72,30.29,1
Bursa,,40.19,29.06,4
Çanakkale,,40.15,26.41,3
Çankırı,,40.60,33.62,1
Çorum,,40.55,34.95,2
Denizli,,37.78,29.09,3
Diyarbakır,,37.91,40.24,3
Düzce,,40.84,31.16,1
Edirne,,41.68,26.56,3
Elazığ,,38.67,39.22,2
Erzincan,,39.75,39.49,2
Erzurum,,39.90,41.27,3
Eskişehir,,39.78,30.52,3
Gaziantep,,37.06,37.38,4
Giresun,,40.91,38.39,2
Gümüşhane,,40.46,39.48,1
Hakkari,,37.57,43.74,1
Hatay,,36.20,36.16,3
Iğdır,,39.92,44.04,1
Isparta,,37.76,30.55,2
İstanbul,,41.01,28.96,5
İzmir,,38.42,27.14,5
Kahramanmaraş,,37.58,36.93,2
Karabük,,41.20,32.62,1
Karaman,,37.18,33.22,1
Kars,,40.60,43.10,2
Kastamonu,,41.38,33.78,2
Kayseri,,38.73,35.48,3
Kırıkkale,,39.85,33.52,1
Kırklareli,,41.73,27.22,1
Kırşehir,,39.15,34.16,1
Kilis,,36.72,37.12,1
Kocaeli,,40.77,29.92,3
Konya,,37.87,32.48,4
Kütahya,,39.42,29.98,2
Malatya,,38.35,38.31,2
Manisa,,38.61,27.43,2
Mardin,,37.31,40.74,2
Mersin,,36.80,34.63,4
Muğla,,37.22,28.36,3
Muş,,38.73,41.49,1
Nevşehir,,38.62,34.71,3
Niğde,,37.97,34.68,1
Ordu,,40.98,37.88,2
Osmaniye,,37.07,36.25,1
Rize,,41.02,40.52,2
Sakarya,,40.77,30.40,3
Samsun,,41.29,36.33,3
Siirt,,37.93,41.94,1
Sinop,,42.03,35.15,2
Sivas,,39.75,37.02,2
Şanlıurfa,,37.16,38.79,3
Şırnak,,37.52,42.46,1
Tekirdağ,,40.98,27.51,2
Tokat,,40.31,36.55,2
Trabzon,,41.00,39.72,4
Tunceli,,39.11,39.55,1
Uşak,,38.68,29.41,1
Van,,38.49,43.38,2
Yalova,,40.65,29.27,2
Yozgat,,39.82,34.81,1
Zonguldak,,41.45,31.79,2
Alanya,Antalya,36.54,32.00,4
Belek,Antalya,36.86,31.06,4,hotels
Kaş,Antalya,36.20,29.64,3
Kemer,Antalya,36.60,30.56,4
Lara,Antalya,36.85,30.80,3,hotels
Manavgat,Antalya,36.79,31.44,3
Side,Antalya,36.77,31.39,4
Bodrum,Muğla,37.03,27.43,4
Dalaman,Muğla,36.77,28.80,2
Datça,Muğla,36.73,27.69,2
Fethiye,Muğla,36.62,29.12,4
Marmaris,Muğla,36.85,28.27,4
Milas,Muğla,37.32,27.78,1
Didim,Aydın,37.38,27.27,3
Kuşadası,Aydın,37.86,27.26,4
Söke,Aydın,37.75,27.41,1
Alaçatı,İzmir,38.28,26.37,3,hotels
Bergama,İzmir,39.12,27.18,1
Çeşme,İzmir,38.32,26.30,4
Foça,İzmir,38.67,26.75,2
Selçuk,İzmir,37.95,27.37,2
Akçay,Balıkesir,39.58,26.92,2
Ayvalık,Balıkesir,39.32,26.69,3
Bandırma,Balıkesir,40.35,27.97,2
Edremit,Balıkesir,39.60,27.02,2
Erdek,Balıkesir,40.40,27.79,2
Assos,Çanakkale,39.49,26.34,2,hotels
Bozcaada,Çanakkale,39.83,26.07,2,hotels
Gelibolu,Çanakkale,40.41,26.67,1
Gökçeada,Çanakkale,40.19,25.91,1,hotels
Avanos,Nevşehir,38.72,34.85,2
Göreme,Nevşehir,38.64,34.83,3,hotels
Ürgüp,Nevşehir,38.63,34.91,3
Abant,Bolu,40.61,31.28,2,hotels
Kartalkaya,Bolu,40.60,31.80,2,hotels
Uludağ,Bursa,40.10,29.13,3,hotels
İnegöl,Bursa,40.08,29.51,1
Sapanca,Sakarya,40.69,30.27,3
Gebze,Kocaeli,40.80,29.43,2
Ağva,İstanbul,41.14,29.86,2
Şile,İstanbul,41.18,29.61,2
Çorlu,Tekirdağ,41.16,27.80,1
Amasra,Bartın,41.75,32.39,2
Safranbolu,Karabük,41.25,32.69,2
Akçakoca,Düzce,41.09,31.12,1
Pamukkale,Denizli,37.92,29.12,3,hotels
Erciyes,Kayseri,38.54,35.53,2,hotels
Palandöken,Erzurum,39.84,41.28,2,hotels
Sarıkamış,Kars,40.33,42.59,2
Ayder,Rize,40.95,41.10,2,hotels
Uzungöl,Trabzon,40.62,40.29,2,hotels
Hopa,Artvin,41.39,41.42,1
Ünye,Ordu,41.13,37.28,1
Merzifon,Amasya,40.87,35.46,1
Anamur,Mersin,36.08,32.84,1
Silifke,Mersin,36.38,33.93,1
Tarsus,Mersin,36.92,34.89,2
İskenderun,Hatay,36.59,36.17,2
Midyat,Mardin,37.42,41.34,2
Cizre,Şırnak,37.33,42.19,1
Siverek,Şanlıurfa,37.75,39.32,1
Tatvan,Bitlis,38.50,42.28,1
Doğubayazıt,Ağrı,39.55,44.08,1
Akşehir,Konya,38.36,31.42,1
Ereğli,Konya,37.51,34.05,1
Polatlı,Ankara,39.58,32.15,1`;

/**
 * One parsed row of the table above. The values are not checked: a mistyped number becomes NaN
 * without an error, so a new row has to follow the column order exactly.
 */
export interface Town {
  /**
   * Taken from the first column as written, with Turkish letters. A name can't contain a comma,
   * because the row is split at each one.
   */
  readonly name: string;
  /**
   * Never empty for a row with a name: provincial capitals leave the column blank and get their
   * own name, so Adana has the province "Adana". Other towns must spell the province just as its
   * capital's row does if the two are to be matched.
   */
  readonly province: string;
  /**
   * In decimal degrees, as is the longitude; trailing zeros disappear, so "37.00" becomes 37.
   */
  readonly latitude: number;
  readonly longitude: number;
  /**
   * The popularity column, from 1 to 5.
   */
  readonly rating: number;
  /**
   * False only if the sixth column is exactly "hotels"; a missing column or any other word means
   * that there is a terminal.
   */
  readonly hasTerminal: boolean;
}
/**
 * Built once, when the module is loaded, in the order of the rows, so the provincial capitals are
 * the first 81 entries. `trim` removes the line break after the opening backtick, which would
 * otherwise produce a nameless first town with NaN coordinates.
 */
export const towns: readonly Town[] = rows
  .trim()
  .split('\n')
  .map((row) => {
    // "Belek,Antalya,36.86,31.06,4,hotels" fills all six variables and yields a town without a
    // terminal. "Adana,,37.00,35.32,4" has five columns: `only` is undefined, and `province` is an
    // empty string instead of undefined, which is why the fallback below uses `||` and not a
    // default value.
    const [name = '', province, latitude, longitude, rating, only] = row.split(',');
    return {
      name,
      province: province || name,
      latitude: Number(latitude),
      longitude: Number(longitude),
      rating: Number(rating),
      hasTerminal: only !== 'hotels',
    };
  });
