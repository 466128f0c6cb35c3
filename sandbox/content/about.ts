import type { InLanguages } from './language';

export const about: InLanguages = {
  tr: `<p>Lormo, uçak, otobüs ve otel rezervasyonunu tek yerde toplayan bir seyahat acentesidir. Yüzlerce havayolunu ve otobüs firmasını saniyeler içinde karşılaştırır, sana en uygun yolculuğu buluruz.</p>
<h2>Nasıl çalışırız?</h2>
<ul><li><strong>Açık fiyat:</strong> Gördüğün fiyata vergiler dahildir. Hizmet bedelini ödemeden önce ayrıca görürsün.</li>
<li><strong>Kolay değişiklik:</strong> İptal, iade ve değişikliği telefonda beklemeden uygulamadan yaparsın.</li>
<li><strong>Gerçek destek:</strong> Canlı desteğimizde günün her saati bir seyahat danışmanı vardır.</li></ul>
<h2>Biz kimiz?</h2>
<p>İstanbul’da çalışan, seyahat etmeyi seven bir ekibiz. TÜRSAB üyesi bir A grubu acente ve IATA yetkili satış noktasıyız.</p>
<h2>Bize ulaş</h2>
<p>Soruların için menüdeki <strong>İletişim</strong> sayfasından yazabilirsin.</p>`,
  en: `<p>Lormo is a travel agency that brings flights, buses and hotels together in one place. We compare hundreds of airlines and bus companies within seconds and find the journey that suits you.</p>
<h2>How we work</h2>
<ul><li><strong>Clear prices:</strong> the price you see includes taxes. The service fee is shown before you pay.</li>
<li><strong>Easy changes:</strong> cancel and change tickets and get refunds in the app, without waiting on the phone.</li>
<li><strong>Real support:</strong> our live support puts you in touch with a travel consultant around the clock.</li></ul>
<h2>Who we are</h2>
<p>A team in Istanbul that loves to travel. We’re a licensed agency, a member of TÜRSAB and an IATA-accredited agent.</p>
<h2>Get in touch</h2>
<p>Write to us any time from <strong>Contact</strong> in the menu.</p>`,
  de: `<p>Lormo ist ein Reisebüro, das Flüge, Busse und Hotels an einem Ort vereint. Wir vergleichen in Sekunden Hunderte Fluggesellschaften und Busunternehmen und finden die Reise, die zu Ihnen passt.</p>
<h2>So arbeiten wir</h2>
<ul><li><strong>Klare Preise:</strong> Der angezeigte Preis enthält alle Steuern. Die Servicegebühr sehen Sie vor der Zahlung.</li>
<li><strong>Einfache Änderungen:</strong> Stornieren und umbuchen Sie in der App, ohne Warteschleife.</li>
<li><strong>Echte Hilfe:</strong> Im Live-Support erreichen Sie rund um die Uhr eine Reiseberatung.</li></ul>
<h2>Wer wir sind</h2>
<p>Ein Team in Istanbul, das gern reist. Wir sind ein lizenziertes Reisebüro, Mitglied von TÜRSAB und von der IATA akkreditiert.</p>
<h2>Kontakt</h2>
<p>Schreiben Sie uns jederzeit über <strong>Kontakt</strong> im Menü.</p>`,
};

export const visa: InLanguages = {
  tr: `<p>Yolculuğun vize gerektiriyorsa başvurunu birlikte hazırlayalım. Evrak listeni çıkarır, formunu doldurur, randevunu alırız.</p>
<h2>Nasıl ilerler?</h2>
<ul><li>Gideceğin ülkeyi, tarihlerini ve mesleğini bize yaz.</li>
<li>Bir danışman sana özel evrak listesini gönderir.</li>
<li>Evraklarını kontrol eder, başvuru merkezinden randevu alırız.</li>
<li>Sonuçlanınca pasaportunu adresine yollarız.</li></ul>
<h2>Bilmen gerekenler</h2>
<ul><li>Schengen başvuruları yolculuktan en erken 6 ay, en geç 15 gün önce yapılır.</li>
<li>Pasaportun dönüş tarihinden sonra en az 3 ay geçerli olmalıdır.</li>
<li>Kararı konsolosluk verir; vize ücreti ve hizmet bedeli iade edilmez.</li></ul>
<p>Başlamak için canlı desteğe “vize” yazman yeterli.</p>`,
  en: `<p>If your journey needs a visa, let’s prepare the application together. We put your list of documents together, fill in the form and book the appointment.</p>
<h2>How it works</h2>
<ul><li>Tell us the country, your dates and your occupation.</li>
<li>A consultant sends you your own list of documents.</li>
<li>We check them and book an appointment at the application centre.</li>
<li>When it’s decided, we send your passport to your address.</li></ul>
<h2>Good to know</h2>
<ul><li>Schengen applications are possible from 6 months until 15 days before the journey.</li>
<li>Your passport must be valid for at least 3 months after your return.</li>
<li>The consulate decides; the visa fee and the service fee aren’t refunded.</li></ul>
<p>To begin, just write “visa” to our live support.</p>`,
  de: `<p>Braucht Ihre Reise ein Visum, bereiten wir den Antrag gemeinsam vor. Wir stellen Ihre Unterlagen zusammen, füllen das Formular aus und vereinbaren den Termin.</p>
<h2>So geht es</h2>
<ul><li>Nennen Sie uns Land, Reisedaten und Beruf.</li>
<li>Eine Beraterin oder ein Berater sendet Ihnen die Liste Ihrer Unterlagen.</li>
<li>Wir prüfen sie und buchen den Termin im Antragszentrum.</li>
<li>Nach der Entscheidung senden wir Ihnen den Pass zu.</li></ul>
<h2>Gut zu wissen</h2>
<ul><li>Schengen-Anträge sind von 6 Monaten bis 15 Tage vor der Reise möglich.</li>
<li>Ihr Pass muss nach der Rückkehr noch mindestens 3 Monate gültig sein.</li>
<li>Das Konsulat entscheidet; Visum- und Servicegebühr werden nicht erstattet.</li></ul>
<p>Schreiben Sie zum Start einfach „Visum“ an unseren Live-Support.</p>`,
};

export const blog: InLanguages = {
  tr: `<h2>Kapadokya’da 48 saat</h2><p>Gün doğarken balonları izle, öğlen Göreme’nin kiliselerini gez, akşam testi kebabı ye. Kayseri ve Nevşehir havalimanlarından servisle bir saatte oradasın.</p>
<h2>El bagajıyla bir hafta</h2><p>Kıyafetlerini rulo yap, en fazla iki çift ayakkabı al, sıvılarını küçük kaplara böl. Bagaj bandını beklemeden şehre inmek paha biçilmez.</p>
<h2>Gece otobüsünde iyi uyumanın yolu</h2><p>Sağ tarafta, ön yarıda bir koltuk seç; yanına boyun yastığı ve ince bir şal al. Molalarda beş dakika yürümek sabah fark ettirir.</p>`,
  en: `<h2>48 hours in Cappadocia</h2><p>Watch the balloons at sunrise, see the churches of Göreme at noon and have a clay-pot kebab in the evening. Shuttles from Kayseri and Nevşehir airports take about an hour.</p>
<h2>A week with hand baggage only</h2><p>Roll your clothes, take two pairs of shoes at most and put liquids into small bottles. Walking past the baggage belt is priceless.</p>
<h2>How to sleep well on a night bus</h2><p>Choose a seat on the right in the front half, bring a neck pillow and a light scarf, and walk for five minutes at each stop.</p>`,
  de: `<h2>48 Stunden in Kappadokien</h2><p>Sehen Sie bei Sonnenaufgang die Ballons, mittags die Kirchen von Göreme und essen Sie abends Kebab aus dem Tontopf. Von den Flughäfen Kayseri und Nevşehir fährt der Shuttle etwa eine Stunde.</p>
<h2>Eine Woche nur mit Handgepäck</h2><p>Rollen Sie Ihre Kleidung, nehmen Sie höchstens zwei Paar Schuhe und füllen Sie Flüssigkeiten in kleine Flaschen. Am Gepäckband vorbeizugehen ist unbezahlbar.</p>
<h2>Gut schlafen im Nachtbus</h2><p>Wählen Sie einen Platz rechts in der vorderen Hälfte, nehmen Sie Nackenkissen und einen leichten Schal mit und gehen Sie in jeder Pause fünf Minuten.</p>`,
};
