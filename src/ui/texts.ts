import type { Texts } from '@/core/dictionary';

/** Turkish, English, German. */
export const texts: Texts = {
  LabelBack: ['Geri', 'Back', 'Zurück'],
  LabelClose: ['Kapat', 'Close', 'Schließen'],
  LabelLiveChat: ['Canlı destek', 'Live support', 'Live-Support'],
  LabelNothingFound: ['Sonuç bulamadık', 'We found nothing', 'Nichts gefunden'],
  LabelNothingFoundText: ['Yazımı kontrol et.', 'Check the spelling.', 'Prüfen Sie die Schreibweise.'],
  LabelSwapPlaces: ['Kalkış ve varışın yerini değiştir', 'Swap places', 'Orte tauschen'],
  LabelLowerEnd: ['{0}, alt sınır', '{0}, lower limit', '{0}, Untergrenze'],
  LabelUpperEnd: ['{0}, üst sınır', '{0}, upper limit', '{0}, Obergrenze'],
  LabelFolded: ['daraltılmış', 'collapsed', 'eingeklappt'],
  LabelNumbered: ['{0}. {1}', '{1} {0}', '{1} {0}'],
  LabelPreviousDay: ['Önceki gün', 'Previous day', 'Vorheriger Tag'],
  LabelDayHasPassed: [
    'Seçtiğin gün geçti. Bugünden itibaren aradık.',
    'That day has passed, so we searched from today on.',
    'Der gewählte Tag ist vorbei. Wir haben ab heute gesucht.',
  ],
  LabelNextDay: ['Sonraki gün', 'Next day', 'Nächster Tag'],
  LabelShowPassword: ['Şifreyi göster', 'Show password', 'Passwort anzeigen'],
  LabelDay: ['Gün', 'Day', 'Tag'],
  LabelMonth: ['Ay', 'Month', 'Monat'],
  LabelYear: ['Yıl', 'Year', 'Jahr'],
  LabelDateOutside: [
    'Tarih en erken {0}, en geç {1} olabilir.',
    'Please choose a date from {0} to {1}.',
    'Bitte wählen Sie ein Datum vom {0} bis zum {1}.',
  ],
  LabelHidePassword: ['Şifreyi gizle', 'Hide password', 'Passwort verbergen'],
  LabelPageToCome: ['Bu sayfayı hazırlıyoruz.', 'This page is coming soon.', 'Diese Seite entsteht gerade.'],
  LabelLoading: ['Yükleniyor', 'Loading', 'Wird geladen'],
  LabelDownloading: ['İndiriliyor', 'Downloading', 'Wird heruntergeladen'],
  LabelDownloadRefused: [
    'İndirmek için telefonun ayarlarından Lormo’ya depolama izni ver.',
    'To download it, allow Lormo to use storage in your phone’s settings.',
    'Erlauben Sie Lormo dafür in den Einstellungen des Handys den Zugriff auf den Speicher.',
  ],
  LabelStillBusy: [
    'Yanıt bekliyoruz. Birazdan hazır.',
    'We’re waiting for an answer. Almost there.',
    'Wir warten noch auf Antwort. Gleich geht’s weiter.',
  ],
};
