/*
 * Holds the agency's legal pages as static HTML, each in Turkish, English and German. A page is a
 * record with one string per language, and a lookup such as inLanguage picks from it: that
 * function lowercases the whole code and falls back to Turkish, so 'EN' finds the English text,
 * while 'en-GB' becomes 'en-gb' and gets the Turkish one. InLanguages requires all three keys, so
 * leaving out a language is a compile error. The compiler can't compare the wording, though, so a
 * changed figure or promise has to be carried into the other two languages by hand.
 */
import type { InLanguages } from './language';

/**
 * Each translation keeps the same frame: an opening paragraph, then four sections in the same
 * order, the first with a list of four items. The headings are second-level, so the text brings no
 * page title of its own. These are template literals, so the line breaks between elements belong
 * to the value; HTML collapses them as white space, but they would show in plain text. The
 * statement that card numbers aren't stored has to agree with cardStorage, which places the number
 * of a saved card with the payment provider. Change the two together, and keep the 30-day reply
 * period equal in each language.
 */
export const privacy: InLanguages = {
  tr: `<p>Bu metin, Lormo’yu kullanırken hangi verilerini neden işlediğimizi anlatır.</p>
<h2>Hangi verileri işleriz?</h2>
<ul><li>Ad, soyad, doğum tarihi, T.C. kimlik ya da pasaport numarası: biletini düzenlemek için</li>
<li>E-posta ve telefon: biletini göndermek ve değişiklikleri haber vermek için</li>
<li>Ödeme bilgileri: ödemeni almak için; kart numaranı ve güvenlik kodunu saklamayız</li>
<li>Aramaların ve cihaz bilgilerin: uygulamayı iyileştirmek için</li></ul>
<h2>Kimlerle paylaşırız?</h2>
<p>Yalnızca yolculuğunu gerçekleştiren havayolu, otobüs firması, otel, sigorta şirketi ve ödemeni alan banka ile; ayrıca yasanın zorunlu kıldığı hallerde yetkili makamlarla.</p>
<h2>Ne kadar saklarız?</h2>
<p>Fatura ve bilet kayıtlarını yasal süre boyunca, diğer verilerini üyeliğin sürdükçe saklarız.</p>
<h2>Hakların</h2>
<p>Verilerini öğrenme, düzeltme, silme ve işlenmesine itiraz etme hakkın vardır. İletişim sayfasından yazman yeterli; en geç 30 gün içinde yanıtlarız.</p>`,
  en: `<p>This page tells you which of your data we process when you use Lormo, and why.</p>
<h2>What we process</h2>
<ul><li>Name, date of birth, ID or passport number: to issue your ticket</li>
<li>E-mail and phone: to send your ticket and tell you about changes</li>
<li>Payment details: to take your payment; we never store your card number or security code</li>
<li>Searches and device data: to make the app better</li></ul>
<h2>Who receives it</h2>
<p>Only the airline, bus company, hotel or insurer that carries out your journey and the bank that takes your payment; and authorities where the law requires it.</p>
<h2>How long we keep it</h2>
<p>Invoices and tickets as long as the law demands, everything else as long as you’re a member.</p>
<h2>Your rights</h2>
<p>You may see, correct and delete your data and object to its use. Write to us from the contact page; we answer within 30 days.</p>`,
  de: `<p>Diese Seite erklärt, welche Ihrer Daten wir bei der Nutzung von Lormo verarbeiten und warum.</p>
<h2>Was wir verarbeiten</h2>
<ul><li>Name, Geburtsdatum, Ausweis- oder Passnummer: für Ihr Ticket</li>
<li>E-Mail und Telefon: um Ihr Ticket zu senden und Änderungen mitzuteilen</li>
<li>Zahlungsdaten: für Ihre Zahlung; Kartennummer und Prüfnummer speichern wir nie</li>
<li>Suchanfragen und Gerätedaten: um die App zu verbessern</li></ul>
<h2>Wer die Daten erhält</h2>
<p>Nur Fluggesellschaft, Busunternehmen, Hotel oder Versicherung Ihrer Reise und die Bank, die Ihre Zahlung annimmt; außerdem Behörden, wenn das Gesetz es verlangt.</p>
<h2>Wie lange wir sie speichern</h2>
<p>Rechnungen und Tickets für die gesetzliche Dauer, alles andere, solange Sie Mitglied sind.</p>
<h2>Ihre Rechte</h2>
<p>Sie können Ihre Daten einsehen, berichtigen und löschen lassen und der Nutzung widersprechen. Schreiben Sie uns über die Kontaktseite; wir antworten innerhalb von 30 Tagen.</p>`,
};

/**
 * Six sections in the same order in each language. Several rules on money work together here: the
 * ticket's own rules decide what a cancelling customer gets back, and the service fee is kept in
 * addition. With a fully refundable ticket of 1,000 TL and a fee of 50 TL, the customer pays 1,050
 * TL and gets 1,000 TL back. Points earned with that purchase are taken back as well, so a refund
 * also lowers the points balance. The Turkish text addresses the reader informally and the German
 * one formally, as in the other pages, so new sentences should keep to that form.
 */
export const terms: InLanguages = {
  tr: `<p>Lormo üzerinden bilet ya da konaklama aldığında bu koşulları kabul etmiş olursun.</p>
<h2>Lormo’nun rolü</h2>
<p>Lormo bir seyahat acentesidir: biletini taşıyıcı, konaklamanı otel adına satar. Yolculuğun kendisinden taşıyıcı ya da otel sorumludur.</p>
<h2>Fiyat ve ödeme</h2>
<ul><li>Fiyatlar vergileri içerir ve ödeme tamamlanana kadar değişebilir.</li>
<li>Hizmet bedeli ödemeden önce ayrıca gösterilir.</li>
<li>Taksit farkını bankan belirler.</li></ul>
<h2>Yolcu bilgileri</h2>
<p>Bilgiler kimlik ya da pasaporttakiyle aynı olmalıdır. Yanlış bilgi yüzünden uçağa ya da otobüse alınmazsan ücret iade edilmez.</p>
<h2>İptal, iade ve değişiklik</h2>
<p>Her biletin kendi kuralları geçerlidir; satın almadan önce gösterilir. Hizmet bedeli iade edilmez. Taşıyıcı seferi iptal ederse tam iade ya da yeni sefer hakkın vardır.</p>
<h2>Lormo Puan</h2>
<p>Puanlar paraya çevrilemez ve devredilemez. İade edilen alışverişin kazandırdığı puan geri alınır.</p>
<h2>Uyuşmazlıklar</h2>
<p>Önce bize yaz, birlikte çözelim. Çözemezsek tüketici hakem heyetleri ve tüketici mahkemeleri yetkilidir.</p>`,
  en: `<p>When you buy a ticket or a stay through Lormo, you accept these terms.</p>
<h2>What Lormo does</h2>
<p>Lormo is a travel agency: it sells your ticket on behalf of the carrier and your stay on behalf of the hotel, who are responsible for the journey itself.</p>
<h2>Prices and payment</h2>
<ul><li>Prices include taxes and may change until you’ve paid.</li>
<li>The service fee is shown before you pay.</li>
<li>Your bank sets the cost of instalments.</li></ul>
<h2>Passenger details</h2>
<p>They must match the ID or passport. If you’re refused boarding because of wrong details, there’s no refund.</p>
<h2>Cancellations, refunds and changes</h2>
<p>The rules of each ticket apply; we show them before you buy. The service fee isn’t refunded. If the carrier cancels, you have the right to a full refund or another departure.</p>
<h2>Lormo Points</h2>
<p>Points can’t be paid out or passed on. Points earned with a purchase are taken back when it’s refunded.</p>
<h2>Disputes</h2>
<p>Please write to us first. If we can’t agree, the consumer arbitration boards and consumer courts of Türkiye decide.</p>`,
  de: `<p>Mit dem Kauf eines Tickets oder Aufenthalts über Lormo akzeptieren Sie diese Bedingungen.</p>
<h2>Was Lormo tut</h2>
<p>Lormo ist ein Reisebüro: Wir verkaufen Ihr Ticket im Auftrag des Reiseunternehmens und Ihren Aufenthalt im Auftrag des Hotels. Für die Reise selbst sind diese verantwortlich.</p>
<h2>Preise und Zahlung</h2>
<ul><li>Die Preise enthalten Steuern und können sich bis zur Zahlung ändern.</li>
<li>Die Servicegebühr wird vor der Zahlung angezeigt.</li>
<li>Die Kosten der Ratenzahlung bestimmt Ihre Bank.</li></ul>
<h2>Angaben zu Reisenden</h2>
<p>Sie müssen mit Ausweis oder Pass übereinstimmen. Wird Ihnen wegen falscher Angaben die Beförderung verweigert, gibt es keine Erstattung.</p>
<h2>Stornierung, Erstattung, Umbuchung</h2>
<p>Es gelten die Regeln des jeweiligen Tickets; wir zeigen sie vor dem Kauf. Die Servicegebühr wird nicht erstattet. Sagt das Unternehmen ab, haben Sie Anspruch auf volle Erstattung oder eine andere Verbindung.</p>
<h2>Lormo-Punkte</h2>
<p>Punkte können nicht ausgezahlt oder übertragen werden. Bei einer Erstattung werden die gesammelten Punkte zurückgenommen.</p>
<h2>Streitfälle</h2>
<p>Schreiben Sie uns bitte zuerst. Finden wir keine Lösung, entscheiden die türkischen Verbraucherstellen und -gerichte.</p>`,
};

/**
 * The guarantee applies to each pair of consecutive flights, so a journey of three flights has two
 * covered connections. The remedies come in order: the customer writes in, is offered another
 * flight, and gets money back only after declining it, and then only for the tickets that couldn't
 * be used. The hotel limit counts per person and starts above 8 hours: a wait of exactly 8 hours
 * gives nothing, while 8 hours 10 minutes gives two travellers up to 3,000 TL against a receipt.
 * The thousands separator follows the language, 1.500 in Turkish and German but 1,500 in English,
 * so don't copy the figure across unchanged.
 */
export const zelviTerms: InLanguages = {
  tr: `<p>Zelvi Uçuş, ayrı biletleri Lormo’nun aktarma garantisiyle birleştirir.</p>
<ul><li>Garanti, aynı Zelvi yolculuğunda ardışık iki uçuş arasındaki aktarmayı kapsar.</li>
<li>Önceki uçuş gecikir, iptal olur ya da saati değişirse sonraki uçuşu kaçırdığını öğrenir öğrenmez canlı desteğe yaz.</li>
<li>Sana varış noktana giden ilk uygun uçuşu öneririz. Kabul etmezsen kullanamadığın biletlerin tutarını iade ederiz.</li>
<li>Bekleme 8 saati geçerse konaklamanı, belgelemen koşuluyla kişi başı 1.500 TL’ye kadar karşılarız.</li>
<li>Geç kalma, eksik vize ya da belge yüzünden kaçırılan uçuşlar garanti dışındadır.</li>
<li>Garanti bedeli iade edilmez.</li></ul>`,
  en: `<p>A Zelvi Flight joins separate tickets with Lormo’s guarantee for the connection.</p>
<ul><li>The guarantee covers the connection between two consecutive flights of the same Zelvi journey.</li>
<li>If the earlier flight is late, cancelled or moved, write to our live support as soon as you know you’ll miss the next one.</li>
<li>We suggest the first suitable flight to your destination. If you don’t want it, we refund the tickets you couldn’t use.</li>
<li>If you have to wait for more than 8 hours, we cover a hotel of up to 1,500 TL per person if you send us the receipt.</li>
<li>Flights missed because of lateness or missing visas and documents aren’t covered.</li>
<li>The guarantee fee isn’t refunded.</li></ul>`,
  de: `<p>Ein Zelvi-Flug verbindet einzelne Tickets mit der Anschlussgarantie von Lormo.</p>
<ul><li>Die Garantie gilt für den Anschluss zwischen zwei aufeinanderfolgenden Flügen derselben Zelvi-Reise.</li>
<li>Ist der frühere Flug verspätet, gestrichen oder verlegt, schreiben Sie unserem Live-Support, sobald Sie wissen, dass Sie den nächsten verpassen.</li>
<li>Wir schlagen den ersten passenden Flug an Ihr Ziel vor. Möchten Sie ihn nicht, erstatten wir die ungenutzten Tickets.</li>
<li>Müssen Sie länger als 8 Stunden warten, übernehmen wir gegen Beleg ein Hotel bis 1.500 TL pro Person.</li>
<li>Nicht abgedeckt sind Flüge, die Sie durch eigene Verspätung oder fehlende Visa und Dokumente verpassen.</li>
<li>Die Garantiegebühr wird nicht erstattet.</li></ul>`,
};

/**
 * The digits named here describe a masked number: of a 16-digit card, the first six and last four
 * are seen and the six between stay hidden. The list makes promises about behaviour, not just
 * about storage: a code sent to the phone confirms the card, the customer starts each payment, and
 * deletion reaches the vault at once. Charging a saved card automatically or deleting it with a
 * delay would therefore contradict this text, and the wording would have to change first, in all
 * three languages.
 */
export const cardStorage: InLanguages = {
  tr: `<p>Kartını kaydettiğinde kart numaran Lormo’da değil, ödeme kuruluşunun güvenli kasasında saklanır. Lormo yalnızca ilk altı ve son dört haneyi görür.</p>
<ul><li>Güvenlik kodun (CVV) hiçbir yerde saklanmaz.</li>
<li>Kartını cep telefonuna gelen kodla onaylarsın.</li>
<li>Kayıtlı kartınla yapılan her ödemeyi yine sen başlatırsın.</li>
<li>Kartını dilediğin zaman silebilirsin; sildiğin anda kasadan da kaldırılır.</li></ul>`,
  en: `<p>When you save your card, its number is kept in the payment provider’s vault, not at Lormo. Lormo only sees the first six and last four digits.</p>
<ul><li>Your security code (CVV) is stored nowhere.</li>
<li>You confirm the card with a code sent to your mobile phone.</li>
<li>Every payment with a saved card is started by you.</li>
<li>You can delete the card at any time; it leaves the vault at once.</li></ul>`,
  de: `<p>Wenn Sie Ihre Karte speichern, liegt die Nummer im Tresor des Zahlungsdienstleisters, nicht bei Lormo. Lormo sieht nur die ersten sechs und letzten vier Ziffern.</p>
<ul><li>Ihre Prüfnummer (CVV) wird nirgends gespeichert.</li>
<li>Sie bestätigen die Karte mit einem Code auf Ihrem Mobiltelefon.</li>
<li>Jede Zahlung mit einer gespeicherten Karte lösen Sie selbst aus.</li>
<li>Sie können die Karte jederzeit löschen; sie verlässt den Tresor sofort.</li></ul>`,
};
