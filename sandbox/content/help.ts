/*
 * Holds the questions and answers for travellers and for members, as two lists of the same shape.
 * An entry keeps its translations together, so a question can't exist in one language and be
 * forgotten in another. The documents module turns each list into one page per language, with the
 * question as a heading and the answer below it, in list order. Questions are plain wording, while
 * answers bring their own paragraph or list tags and are inserted as they are. Translations are
 * free rather than literal, but the figures in them have to agree.
 */
import type { InLanguages } from './language';

/** A question and its answer in HTML. */
export type FaqEntry = InLanguages<readonly [question: string, answer: string]>;

/**
 * Order here is order on the page: tickets and flights first, then bus, hotel and invoice. Limits
 * stand only in the prose, so a change means editing three answers: 100 ml for liquids, 24 hours
 * for check-in, 1 to 10 working days for refunds, the first 6 card digits for instalments. Ages
 * count on the day of the flight: a child aged 1 when the ticket is bought and 2 at departure
 * needs a seat of its own. The band from 2 to 11 is also the condition of the family campaign, so
 * keep both the same.
 */
export const faq: readonly FaqEntry[] = [
  {
    tr: [
      'Biletimi aldım, şimdi ne yapmalıyım?',
      '<p>Biletini ve PNR kodunu e-postana göndeririz; uygulamada da <strong>Seyahatlerim</strong> sayfasında durur. Havalimanına giderken yalnızca kimliğini ya da pasaportunu yanına alman yeter.</p>',
    ],
    en: [
      'I’ve bought my ticket. What’s next?',
      '<p>We send your ticket and PNR by e-mail, and you’ll find them in the app under <strong>My trips</strong>. All you need at the airport is your ID or passport.</p>',
    ],
    de: [
      'Ich habe mein Ticket gekauft. Was nun?',
      '<p>Ticket und Buchungscode erhalten Sie per E-Mail; in der App stehen sie unter <strong>Meine Reisen</strong>. Am Flughafen brauchen Sie nur Ihren Ausweis oder Reisepass.</p>',
    ],
  },
  {
    tr: [
      'Biletim e-postama gelmedi.',
      '<p>Önce istenmeyen posta klasörüne bak. Orada da yoksa <strong>Rezervasyon sorgula</strong> sayfasında PNR ve soyadınla biletine ulaşabilir ya da canlı desteğe yazabilirsin.</p>',
    ],
    en: [
      'My ticket didn’t arrive by e-mail.',
      '<p>Please look in your spam folder first. If it isn’t there, open <strong>Find a booking</strong> with your PNR and surname, or write to our live support.</p>',
    ],
    de: [
      'Mein Ticket ist nicht per E-Mail angekommen.',
      '<p>Sehen Sie zuerst im Spam-Ordner nach. Sonst öffnen Sie <strong>Buchung abrufen</strong> mit Buchungscode und Nachnamen oder schreiben unserem Live-Support.</p>',
    ],
  },
  {
    tr: [
      'Bagaj hakkım ne kadar?',
      '<p>Bagaj hakkı havayoluna, rotaya ve seçtiğin pakete göre değişir. Satın almadan önce uçuş detaylarında, sonra da <strong>Seyahatlerim</strong> sayfasında görürsün.</p><ul><li>Ek bagajı biletinle birlikte almak havalimanında almaktan genellikle daha ucuzdur.</li><li>Sıvılar el bagajında 100 ml’yi geçmeyen kaplarda olmalıdır.</li></ul>',
    ],
    en: [
      'How much baggage can I take?',
      '<p>It depends on the airline, the route and your package. You see it in the flight’s details before you buy, and later under <strong>My trips</strong>.</p><ul><li>Extra baggage is usually cheaper with your ticket than at the airport.</li><li>Liquids in hand baggage must be in containers of at most 100 ml.</li></ul>',
    ],
    de: [
      'Wie viel Gepäck darf ich mitnehmen?',
      '<p>Das hängt von Fluggesellschaft, Strecke und Paket ab. Sie sehen es vor dem Kauf in den Flugdetails und danach unter <strong>Meine Reisen</strong>.</p><ul><li>Zusätzliches Gepäck ist mit dem Ticket meist günstiger als am Flughafen.</li><li>Flüssigkeiten im Handgepäck müssen in Behältern mit höchstens 100 ml sein.</li></ul>',
    ],
  },
  {
    tr: [
      'Online check-in’i ne zaman yapabilirim?',
      '<p>Çoğu havayolunda kalkıştan 24 saat önce açılır ve 60-90 dakika önce kapanır. <strong>Seyahatlerim</strong> sayfasındaki <strong>Online check-in</strong> düğmesi seni havayolunun sayfasına götürür, bilgilerini de senin için doldurur.</p>',
    ],
    en: [
      'When can I check in online?',
      '<p>With most airlines from 24 hours until 60 to 90 minutes before departure. The button <strong>Online check-in</strong> under <strong>My trips</strong> takes you to the airline’s page and fills in your details.</p>',
    ],
    de: [
      'Wann kann ich online einchecken?',
      '<p>Bei den meisten Fluggesellschaften ab 24 Stunden bis 60 oder 90 Minuten vor Abflug. <strong>Online-Check-in</strong> unter <strong>Meine Reisen</strong> führt Sie zur Seite der Fluggesellschaft und füllt Ihre Daten aus.</p>',
    ],
  },
  {
    tr: [
      'Biletimi nasıl iptal ederim?',
      '<p><strong>Seyahatlerim</strong> sayfasında biletini aç, <strong>İptal ve iade</strong>’ye dokun, yolcuları ve uçuşları seç. İade tutarını önce sana teklif ederiz; onaylarsan işlem başlar. Promosyon biletler iade edilmeyebilir.</p>',
    ],
    en: [
      'How do I cancel my ticket?',
      '<p>Open your ticket under <strong>My trips</strong>, tap <strong>Cancel ticket</strong> and choose the passengers and flights. We first offer you the refund; it goes ahead once you accept. Promotional tickets may not be refundable.</p>',
    ],
    de: [
      'Wie storniere ich mein Ticket?',
      '<p>Öffnen Sie Ihr Ticket unter <strong>Meine Reisen</strong>, tippen Sie auf <strong>Stornieren</strong> und wählen Sie Reisende und Flüge. Sie erhalten zuerst ein Angebot; erst wenn Sie es annehmen, beginnt die Erstattung. Aktionstickets sind eventuell nicht erstattbar.</p>',
    ],
  },
  {
    tr: [
      'İadem ne zaman hesabıma geçer?',
      '<p>İadeni onayladığın gün işleme alırız. Bankana bağlı olarak kartına yansıması 1-10 iş günü sürer. Puanla ödediğin kısım hemen Lormo Puan hesabına döner.</p>',
    ],
    en: [
      'When will I get my refund?',
      '<p>We send it on the day you accept. Depending on your bank it reaches your card in 1 to 10 working days. Points you used are back in your account at once.</p>',
    ],
    de: [
      'Wann erhalte ich meine Erstattung?',
      '<p>Wir veranlassen sie an dem Tag, an dem Sie zustimmen. Je nach Bank ist sie in 1 bis 10 Werktagen auf Ihrer Karte. Eingesetzte Punkte sind sofort wieder auf Ihrem Konto.</p>',
    ],
  },
  {
    tr: [
      'Uçuşumun tarihini değiştirebilir miyim?',
      '<p>Evet, biletinin kuralları izin veriyorsa. <strong>Bilet değişikliği</strong>’nden aynı havayolunun başka bir uçuşunu seç; fiyat farkını ve değişiklik bedelini sana bildirelim.</p>',
    ],
    en: [
      'Can I change the date of my flight?',
      '<p>Yes, if the rules of your ticket allow it. Choose another flight of the same airline under <strong>Change ticket</strong> and we’ll offer you the change with its price.</p>',
    ],
    de: [
      'Kann ich das Datum meines Flugs ändern?',
      '<p>Ja, wenn die Regeln Ihres Tickets es erlauben. Wählen Sie unter <strong>Umbuchen</strong> einen anderen Flug derselben Fluggesellschaft; wir machen Ihnen ein Angebot mit Preis.</p>',
    ],
  },
  {
    tr: [
      'Adımı yanlış yazdım, ne yapmalıyım?',
      '<p>Bilet alındıktan sonra isim değiştirilemez, ama birkaç harflik yazım hatalarını çoğu havayolu düzeltir. Uçuştan önce canlı desteğe yaz.</p>',
    ],
    en: [
      'I misspelt my name. What should I do?',
      '<p>A ticket can’t be passed to someone else, but most airlines correct a few wrong letters. Please write to our live support before the flight.</p>',
    ],
    de: [
      'Mein Name ist falsch geschrieben. Was tun?',
      '<p>Ein Ticket kann nicht auf andere Personen übertragen werden, doch die meisten Fluggesellschaften korrigieren einzelne Buchstaben. Schreiben Sie vor dem Flug unserem Live-Support.</p>',
    ],
  },
  {
    tr: [
      'Taksitle ödeyebilir miyim?',
      '<p>Evet. Kart numaranın ilk 6 hanesini yazınca kartına uygun taksitler açılır. Banka kartıyla ve yurt dışı kartlarıyla tek çekim ödeyebilirsin.</p>',
    ],
    en: [
      'Can I pay in instalments?',
      '<p>Yes, with Turkish credit cards: the plans open once you’ve typed the first 6 digits of your card. With debit cards and cards from abroad you pay in full.</p>',
    ],
    de: [
      'Kann ich in Raten zahlen?',
      '<p>Ja, mit türkischen Kreditkarten: Die Raten erscheinen, sobald Sie die ersten 6 Ziffern eingegeben haben. Mit Debitkarten und ausländischen Karten zahlen Sie den ganzen Betrag auf einmal.</p>',
    ],
  },
  {
    tr: [
      'Zelvi Uçuş nedir?',
      '<p>İki ayrı bileti garantili bir aktarmayla birleştiren yolculuktur. İlk uçuşun gecikir de ikincisini kaçırırsan sana yeni bir uçuş buluruz ya da kullanamadığın bileti iade ederiz.</p>',
    ],
    en: [
      'What is a Zelvi Flight?',
      '<p>A journey of two tickets with a guaranteed connection. If the first flight is late and you miss the second, we find you another one or refund the ticket you couldn’t use.</p>',
    ],
    de: [
      'Was ist ein Zelvi-Flug?',
      '<p>Eine Reise aus zwei Tickets mit garantiertem Anschluss. Ist der erste Flug verspätet und Sie verpassen den zweiten, finden wir einen anderen oder erstatten das ungenutzte Ticket.</p>',
    ],
  },
  {
    tr: [
      'Bebek ve çocuklar için bilet gerekir mi?',
      '<p>Evet. 2 yaşından küçük bebekler kucakta, indirimli bir biletle uçar; her yetişkin bir bebek taşıyabilir. 2-11 yaş arası çocuklar kendi koltuğunda oturur. Yaş, uçuş gününe göre hesaplanır.</p>',
    ],
    en: [
      'Do babies and children need a ticket?',
      '<p>Yes. Infants under 2 travel on an adult’s lap with a reduced ticket, one per adult. Children from 2 to 11 have a seat of their own. What counts is the age on the day of the flight.</p>',
    ],
    de: [
      'Brauchen Babys und Kinder ein Ticket?',
      '<p>Ja. Babys unter 2 Jahren reisen mit ermäßigtem Ticket auf dem Schoß, eines pro Erwachsenem. Kinder von 2 bis 11 Jahren haben einen eigenen Platz. Es zählt das Alter am Flugtag.</p>',
    ],
  },
  {
    tr: [
      'Hamileyken uçabilir miyim?',
      '<p>Genellikle 28. haftaya kadar raporsuz, 28-35. haftalar arasında “uçabilir” raporuyla uçabilirsin. Çoğul gebeliklerde sınır daha erkendir; havayolunun kurallarına bak.</p>',
    ],
    en: [
      'Can I fly while pregnant?',
      '<p>Usually until week 28 without, and until week 35 with a doctor’s certificate. The limits are earlier for twins; please check the rules of your airline.</p>',
    ],
    de: [
      'Darf ich in der Schwangerschaft fliegen?',
      '<p>Meist bis zur 28. Woche ohne und bis zur 35. Woche mit ärztlicher Bescheinigung. Bei Zwillingen gelten frühere Grenzen; bitte prüfen Sie die Regeln Ihrer Fluggesellschaft.</p>',
    ],
  },
  {
    tr: [
      'Otobüs biletimi iptal edebilir miyim?',
      '<p>Kartında <strong>Online iptal edilebilir</strong> yazan seferleri, firmanın belirlediği süreye kadar <strong>Seyahatlerim</strong> sayfasından iptal edebilirsin. Ücret, ödediğin karta iade edilir.</p>',
    ],
    en: [
      'Can I cancel my bus ticket?',
      '<p>Trips marked <strong>Can be cancelled online</strong> can be cancelled under <strong>My trips</strong> until the time the company has set. The refund goes to the card you paid with.</p>',
    ],
    de: [
      'Kann ich mein Busticket stornieren?',
      '<p>Fahrten mit dem Hinweis <strong>Online stornierbar</strong> können Sie unter <strong>Meine Reisen</strong> bis zu der vom Unternehmen gesetzten Frist stornieren. Die Erstattung geht an Ihre Zahlungskarte.</p>',
    ],
  },
  {
    tr: [
      'Otele girişte ne gerekir?',
      '<p>Her misafirin geçerli kimliği ya da pasaportu yeter; rezervasyon kodunu da yanında bulundur. Geç varacaksan rezervasyon sırasında not bırak.</p>',
    ],
    en: [
      'What do I need at the hotel?',
      '<p>A valid ID or passport for every guest, and your reservation code. If you arrive late, leave a note when you book.</p>',
    ],
    de: [
      'Was brauche ich im Hotel?',
      '<p>Für jeden Gast einen gültigen Ausweis sowie Ihren Reservierungscode. Kommen Sie spät an, hinterlassen Sie bei der Buchung eine Notiz.</p>',
    ],
  },
  {
    tr: [
      'Faturamı nasıl alırım?',
      '<p>Faturan, ödemeden sonra e-postana gelir. Şirket adına fatura istiyorsan ödeme sayfasında <strong>Şirket adına fatura istiyorum</strong>’u işaretle ve bilgilerini kaydet; sonradan değiştirilemez.</p>',
    ],
    en: [
      'How do I get my invoice?',
      '<p>We send it by e-mail after the payment. For a company invoice tick <strong>I need a company invoice</strong> on the payment page and save the details; they can’t be changed later.</p>',
    ],
    de: [
      'Wie erhalte ich meine Rechnung?',
      '<p>Sie kommt nach der Zahlung per E-Mail. Für eine Firmenrechnung wählen Sie auf der Zahlungsseite <strong>Rechnung an eine Firma</strong> und speichern die Daten; später lassen sie sich nicht ändern.</p>',
    ],
  },
];

/**
 * Bold words name pages and buttons, so they must follow the labels there: the Turkish answers on
 * card points and invitations quote the same menu texts that betterTurkish supplies. The levels
 * depend on trips per year: 5 give Elite, 10 give Elite Plus, and Premium comes after 20. With 7
 * trips a member is thus Elite, and the 10% higher value of points is still 3 trips away. Points
 * last 2 years from the day they are earned, not from the day they become usable, which for most
 * tickets is after the trip.
 */
export const membership: readonly FaqEntry[] = [
  {
    tr: [
      'Lormo üyeliği ne sağlar?',
      '<p>Üyelik ücretsizdir. Her uçak, otobüs ve otel alışverişinde <strong>Lormo Puan</strong> kazanır, puanlarını bir sonraki yolculuğunda para gibi kullanırsın. Yolcularını, adreslerini ve kartlarını da bir kez girmen yeter.</p>',
    ],
    en: [
      'What does membership give me?',
      '<p>It’s free. You earn <strong>Lormo Points</strong> on every flight, bus and hotel and spend them like money on your next trip. And you enter your passengers, addresses and cards only once.</p>',
    ],
    de: [
      'Was bringt mir die Mitgliedschaft?',
      '<p>Sie ist kostenlos. Mit jedem Flug, Bus und Hotel sammeln Sie <strong>Lormo-Punkte</strong> und setzen sie bei der nächsten Reise wie Geld ein. Reisende, Adressen und Karten geben Sie nur einmal ein.</p>',
    ],
  },
  {
    tr: [
      'Üyelik seviyeleri nelerdir?',
      '<ul><li><strong>Lormo üyesi:</strong> her alışverişte puan</li><li><strong>Elite:</strong> yılda 5 yolculuk; öncelikli canlı destek</li><li><strong>Elite Plus:</strong> yılda 10 yolculuk; puanların %10 daha değerli</li><li><strong>Premium ve Premium Plus:</strong> yılda 20 yolculuktan sonra; sana özel fırsatlar</li></ul>',
    ],
    en: [
      'Which levels are there?',
      '<ul><li><strong>Lormo member:</strong> points on every purchase</li><li><strong>Elite:</strong> 5 trips a year; priority live support</li><li><strong>Elite Plus:</strong> 10 trips a year; your points are worth 10% more</li><li><strong>Premium and Premium Plus:</strong> after 20 trips a year; personal offers</li></ul>',
    ],
    de: [
      'Welche Stufen gibt es?',
      '<ul><li><strong>Lormo-Mitglied:</strong> Punkte bei jedem Kauf</li><li><strong>Elite:</strong> 5 Reisen im Jahr; bevorzugter Live-Support</li><li><strong>Elite Plus:</strong> 10 Reisen im Jahr; Ihre Punkte sind 10 % mehr wert</li><li><strong>Premium und Premium Plus:</strong> ab 20 Reisen im Jahr; persönliche Angebote</li></ul>',
    ],
  },
  {
    tr: [
      'Puanlarımı ne zaman kullanabilirim?',
      '<p>Promosyon biletlerden kazandıkların hemen, diğerleri yolculuğundan sonra kullanılabilir olur. Ödeme sayfasında <strong>Puanla öde</strong>’ye dokunman yeter; tutarın tamamını ya da bir kısmını ödeyebilirsin.</p>',
    ],
    en: [
      'When can I use my points?',
      '<p>Points from promotional tickets at once, all others after your trip. Just tap <strong>Pay with points</strong> on the payment page, for the whole amount or a part of it.</p>',
    ],
    de: [
      'Wann kann ich meine Punkte einsetzen?',
      '<p>Punkte aus Aktionstickets sofort, alle anderen nach Ihrer Reise. Tippen Sie auf der Zahlungsseite auf <strong>Mit Punkten zahlen</strong>, für den ganzen Betrag oder einen Teil.</p>',
    ],
  },
  {
    tr: [
      'Puanlarımın süresi dolar mı?',
      '<p>Puanların kazandığın günden itibaren 2 yıl geçerlidir. Kalan süreyi <strong>Puan detaylarım</strong> sayfasında görürsün.</p>',
    ],
    en: [
      'Do my points expire?',
      '<p>They’re valid for 2 years from the day you earn them. You’ll find all transactions under <strong>Points history</strong>.</p>',
    ],
    de: [
      'Verfallen meine Punkte?',
      '<p>Sie gelten 2 Jahre ab dem Tag, an dem Sie sie sammeln. Alle Bewegungen stehen in der <strong>Punkteübersicht</strong>.</p>',
    ],
  },
  {
    tr: [
      'Kredi kartı puanımı Lormo Puan’a çevirebilir miyim?',
      '<p>Evet. Menüde <strong>Kredi kartı puanlarımı çevir</strong>’i aç, kartını sorgula ve çevirmek istediğin miktarı yaz. Çevrilen puanlar karta geri dönmez.</p>',
    ],
    en: [
      'Can I turn card points into Lormo Points?',
      '<p>Yes. Open <strong>Convert card points</strong> in the menu, check your card and enter the amount. Converted points can’t go back to the card.</p>',
    ],
    de: [
      'Kann ich Kartenpunkte in Lormo-Punkte umwandeln?',
      '<p>Ja. Öffnen Sie im Menü <strong>Kartenpunkte umwandeln</strong>, prüfen Sie Ihre Karte und geben Sie den Betrag ein. Umgewandelte Punkte können nicht zurück auf die Karte.</p>',
    ],
  },
  {
    tr: [
      'Arkadaşımı davet edersem ne kazanırım?',
      '<p>Davetinle üye olan arkadaşların bilet aldıkça sen de puan kazanırsın. Davetiyeni menüdeki <strong>Davetiye gönder</strong>’den yolla.</p>',
    ],
    en: [
      'What do I get for inviting friends?',
      '<p>Whenever a friend who joined through you buys a ticket, you earn points too. Send your invitation from <strong>Send invitations</strong> in the menu.</p>',
    ],
    de: [
      'Was bringt mir eine Einladung?',
      '<p>Kauft jemand, der durch Sie Mitglied wurde, ein Ticket, sammeln auch Sie Punkte. Einladungen verschicken Sie im Menü unter <strong>Einladungen senden</strong>.</p>',
    ],
  },
  {
    tr: [
      'Üyeliğimi nasıl kapatırım?',
      '<p>Hesap sayfanın en altında <strong>Hesabımı kapat</strong>’ı bulursun. Puanların ve kayıtlı kartların silinir; biletlerin geçerli kalır.</p>',
    ],
    en: [
      'How do I close my account?',
      '<p>At the end of your account page you’ll find <strong>Close my account</strong>. Your points and saved cards are deleted; your tickets stay valid.</p>',
    ],
    de: [
      'Wie schließe ich mein Konto?',
      '<p>Am Ende Ihrer Kontoseite finden Sie <strong>Konto schließen</strong>. Punkte und gespeicherte Karten werden gelöscht; Ihre Tickets bleiben gültig.</p>',
    ],
  },
];
