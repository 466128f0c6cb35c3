import type { Texts } from '@/core/dictionary';

/** Refunds, partly shared with changes: Turkish, English, German. */
export const texts: Texts = {
  // Recent bookings
  UserMakeReissueOperation: ['Bilet değişikliği', 'Reissue/Update', 'Umbuchen'],
  FlightFlightRefundOfferTitle: ['Uçak bileti iadesi', 'Flight Refund Offer Panel', 'Erstattung von Flugtickets'],
  FlightFlightRefundOfferSubtitle: [
    'Biletinin iadesini buradan iste, tüm işlemleri bizi aramadan tamamla.',
    'Ask for a refund of your ticket and do everything without calling us.',
    'Beantragen Sie hier die Erstattung Ihres Tickets, ganz ohne Anruf.',
  ],
  FlightFlightReissueOfferTitle: ['Uçak bileti değişikliği', 'Flight Reissue Offer Panel', 'Flugtickets umbuchen'],
  FlightFlightReissueOfferSubtitle: [
    'Uçuşun için değişiklik seçeneklerini sor, tüm işlemleri bizi aramadan tamamla.',
    'Ask for reissue options about your flight and do all your operations without calling us.',
    'Fragen Sie nach Umbuchungen für Ihren Flug und erledigen Sie alles ohne Anruf.',
  ],
  AutomatedOfferRefundStorySendOffer: [
    'İptal talebini buradan gönder.',
    'Request the cancellation from here.',
    'Senden Sie hier Ihre Stornoanfrage.',
  ],
  AutomatedOfferRefundStoryContactWithAirline: [
    'Biletinin iade koşullarını kontrol ederiz.',
    'We check the conditions of your offer.',
    'Wir prüfen die Bedingungen Ihres Tickets.',
  ],
  AutomatedOfferRefundStoryNotifyUser: [
    'Teklifin hazır olunca sana haber veririz.',
    'We let you know when your offer is ready.',
    'Wir melden uns, sobald Ihr Angebot fertig ist.',
  ],
  AutomatedOfferRefundStoryPayBack: [
    'Teklifi onayla, iaden yola çıksın.',
    'Accept the offer and your refund is there.',
    'Nehmen Sie das Angebot an, und die Erstattung ist unterwegs.',
  ],
  AutomatedOfferReissueStorySendOffer: [
    'Yeni uçuşunu seç, talebini buradan gönder.',
    'Choose your new flight and send the request from here.',
    'Wählen Sie den neuen Flug und senden Sie hier Ihre Anfrage.',
  ],
  AutomatedOfferReissueStoryContactWithAirline: [
    'Değişiklik koşullarını ve fiyat farkını kontrol ederiz.',
    'We check the conditions and the difference in price.',
    'Wir prüfen die Bedingungen und den Preisunterschied.',
  ],
  AutomatedOfferReissueStoryNotifyUser: [
    'Teklifin hazır olunca sana haber veririz.',
    'We let you know when your offer is ready.',
    'Wir melden uns, sobald Ihr Angebot fertig ist.',
  ],
  AutomatedOfferReissueStoryCompleteOffer: [
    'Teklifi onayla, değişikliğin tamamlansın.',
    'Accept the offer and your change/reissue is done.',
    'Nehmen Sie das Angebot an, und die Umbuchung ist erledigt.',
  ],
  AutomatedOfferNewOfferDemand: ['İade iste', 'Ask for repayment', 'Erstattung anfragen'],
  AutomatedOfferNewReissueOfferDemand: ['Değişiklik iste', 'Create a change/reissue request', 'Umbuchung anfragen'],
  AutomatedOfferCurrentOffer: ['Teklifini gör', 'Result of demand', 'Ihr Angebot ansehen'],
  AutomatedOfferCurrentReissueOffer: [
    'Değişiklik teklifini gör',
    'Your change request result',
    'Umbuchungsangebot ansehen',
  ],
  AutomatedOfferYourRefundOfferDemand: ['İade talebin', 'Your refund offer', 'Ihre Erstattungsanfrage'],
  AutomatedOfferYourReissueOfferDemand: ['Değişiklik talebin', 'Your reissue offer', 'Ihre Umbuchungsanfrage'],

  // Why an operation doesn't open
  AutomatedOfferOnlineRefundOfferCannotBeMadedNeedToCallNotice: [
    'Bu rezervasyonun iadesi online yapılamıyor. Canlı desteğe yaz, senin için halledelim.',
    'This booking can’t be refunded online. Write to our live support and we’ll take care of it.',
    'Diese Buchung kann nicht online erstattet werden. Schreiben Sie unserem Live-Support, wir kümmern uns darum.',
  ],
  AutomatedOfferOnlineReissueOfferCannotBeMadedNeedToCallNotice: [
    'Bu rezervasyon online değiştirilemiyor. Canlı desteğe yaz, senin için halledelim.',
    'This booking can’t be changed online. Write to our live support and we’ll take care of it.',
    'Diese Buchung kann nicht online umgebucht werden. Schreiben Sie unserem Live-Support, wir kümmern uns darum.',
  ],
  AutomatedOfferNewRefundOfferCannotBeMadeOfferInProgressNotice: [
    'Devam eden bir değişiklik talebin olduğu için şu anda iade isteyemezsin.',
    'New refund offer cannot be made since there is also a reissue offer in progress.',
    'Es läuft bereits eine Umbuchungsanfrage, daher ist gerade keine Erstattung möglich.',
  ],
  AutomatedOfferNewReissueOfferCannotBeMadeOfferInProgressNotice: [
    'Devam eden bir iade talebin olduğu için şu anda değişiklik isteyemezsin.',
    'New reissue offer cannot be made since there is also a refund offer in progress.',
    'Es läuft bereits eine Erstattungsanfrage, daher ist gerade keine Umbuchung möglich.',
  ],
  AutomatedOfferNoFlightsExistToDemandRefundOfferNotice: [
    'İptal ya da iade edilebilecek biletin yok.',
    'No ticket available for cancellation/refund.',
    'Es gibt kein Ticket, das storniert oder erstattet werden kann.',
  ],
  AutomatedOfferNoFlightsExistToDemandReissueOfferNotice: [
    'Değiştirilebilecek biletin yok.',
    'No ticket available for reissue.',
    'Es gibt kein Ticket, das umgebucht werden kann.',
  ],

  // Choosing passengers and flights
  AutomatedOfferSelectPassenger: ['Yolcu seç', 'Select passenger(s)', 'Reisende wählen'],
  AutomatedOfferSelectPassengersToRefund2: [
    'Biletini iptal etmek istediğin yolcuları seç.',
    'Please select the passengers of the tickets you want to cancel.',
    'Bitte wählen Sie die Reisenden, deren Tickets Sie stornieren möchten.',
  ],
  AutomatedOfferNoPassengerSelectedYet: [
    'Henüz yolcu seçmedin.',
    'No passenger selected yet.',
    'Noch niemand ausgewählt.',
  ],
  AutomatedOfferValidatePassengersNewOffer: [
    'Devam etmek için en az 1 yolcu seçmelisin.',
    'You need to select at least 1 passenger to continue.',
    'Bitte wählen Sie mindestens eine Person, um fortzufahren.',
  ],
  AutomatedOfferSelectedPassengersNotOperatableTogether: [
    'Seçtiğin yolcular için birlikte işlem yapılamıyor. Her biri için ayrı talep oluştur.',
    'Selected passengers cannot be operated all together. You need to do your request one by one.',
    'Für die gewählten Reisenden ist keine gemeinsame Anfrage möglich. Bitte stellen Sie sie einzeln.',
  ],
  AutomatedOfferSelectFlightTitle: ['Uçuş seç', 'Select Flight', 'Flug wählen'],
  AutomatedOfferSelectFlightsToRefund2: [
    'İptal etmek istediğin uçuşları seç.',
    'Please select the flights you want to cancel',
    'Bitte wählen Sie die Flüge, die Sie stornieren möchten.',
  ],
  AutomatedOfferValidateSegmentsNewRefundOffer: [
    'İade teklifi için en az bir uçuş (gidiş ya da dönüş) seçmelisin.',
    'You need to select at least one flight (departure or return) in order to request a refund offer.',
    'Bitte wählen Sie mindestens einen Flug (Hin- oder Rückflug) für die Erstattungsanfrage.',
  ],
  AutomatedOfferItemSelected: ['Seçildi', 'Selected', 'Ausgewählt'],
  AutomatedOfferItemUnselected: ['Seç', 'Select', 'Auswählen'],
  PaymentContinue: ['Devam et', 'Continue', 'Weiter'],
  AutomatedOfferTicketNumber: ['Bilet numarası:', 'Ticket Number:', 'Ticket:'],
  OffersSteps: ['Adım', 'Step', 'Schritt'],
  OffersNothingOpen: ['Açık bir işlem yok', 'No booking chosen', 'Keine Buchung gewählt'],
  OffersNothingOpenText: [
    'İşlem yapmak istediğin seyahati Seyahatlerim’den seç.',
    'Choose the trip under “My trips”.',
    'Wählen Sie die Reise unter „Meine Reisen“.',
  ],
  OffersCheckPassengersAndFlights: [
    'Lütfen seçilen yolcu ve uçuşların geçerliliğini kontrol ediniz.',
    'Not everyone you chose has a valid ticket for these flights. Please check your choice.',
    'Nicht alle gewählten Reisenden haben ein gültiges Ticket für diese Flüge. Bitte prüfen Sie Ihre Auswahl.',
  ],
  OffersNothingIsCancelledYet: [
    'Önce sana iade tutarını bildiririz. Sen kabul etmeden hiçbir bilet iptal edilmez.',
    'First we tell you what you get back. No ticket is cancelled before you accept.',
    'Zuerst nennen wir Ihnen den Betrag. Ohne Ihre Zustimmung wird kein Ticket storniert.',
  ],
  OffersNoAmount: [
    'Teklifin tutarını şu anda gösteremiyoruz. Biraz sonra tekrar bak ya da canlı destekten yardım al.',
    'We can’t show the amount of this offer right now. Check back in a while, or ask live support.',
    'Den Betrag dieses Angebots können wir gerade nicht anzeigen. Schauen Sie später noch einmal nach oder fragen Sie den Live-Support.',
  ],
  OffersAnswerBy: ['Son yanıt zamanı:', 'Answer by:', 'Antworten bis:'],
  OffersHowItWorks: ['Nasıl çalışır?', 'How does it work?', 'So funktioniert es'],
  AutomatedOfferDemandOffer: ['Teklif al', 'Get Offer', 'Angebot anfordern'],

  // Result pages
  RefundOperationsOfferInsertedTitle: ['Talebin alındı', 'REQUEST SUBMITTED', 'Anfrage gesendet'],
  RefundOperationsOfferAcceptedTitle: ['Teklif kabul edildi', 'OFFER ACCEPTED', 'Angebot angenommen'],
  RefundOperationsOfferAcceptedDescription: [
    'Talebin üzerinde çalışıyoruz. Yanıtın gerektiğinde ya da işlem tamamlanınca sana haber vereceğiz.',
    'Your request is being processed. You will be notified once the operation is completed.',
    'Wir kümmern uns darum und melden uns, sobald wir Ihre Antwort brauchen oder alles erledigt ist.',
  ],
  RefundOperationsOfferDeniedTitle: ['Talebin kapatıldı', 'OFFER REJECTED', 'Anfrage beendet'],
  RefundOperationsOfferRejectedDescription: [
    'Talebini isteğin üzerine kapattık. Biletinde bir değişiklik olmadı.',
    'Offer successfully rejected via your request.',
    'Wir haben Ihre Anfrage wie gewünscht beendet. An Ihrem Ticket hat sich nichts geändert.',
  ],

  // The offer
  AutomatedOfferNewOfferCreated: [
    'Senin için bir teklif hazırladık!',
    'We created an offer for you!',
    'Wir haben ein Angebot für Sie!',
  ],
  AutomatedOfferRefundOfferInProgress: [
    'İade teklifin hazırlanıyor. Hazır olunca onayına sunacağız.',
    'We’re preparing your refund offer. You can approve it as soon as it’s ready.',
    'Ihr Erstattungsangebot wird vorbereitet. Sobald es fertig ist, können Sie es annehmen.',
  ],
  AutomatedOfferRefundOfferWaitingCustomerInteractionWarning: [
    'Yanıtını bekleyen teklif var. Tüm teklifleri yanıtlayınca işlem devam eder.',
    'There’s an offer waiting for your answer. We’ll continue once you’ve answered all of them.',
    'Ein Angebot wartet auf Ihre Antwort. Sobald Sie alle beantwortet haben, geht es weiter.',
  ],
  AutomatedOfferTicketCustomerAmount: ['Bilet tutarı:', 'Ticket Amount:', 'Ticketpreis:'],
  AutomatedOfferTicketRefundAmount: ['İade tutarı:', 'Refund Amount:', 'Erstattungsbetrag:'],
  MasterDate: ['Tarih', 'Date', 'Datum'],
  AutomatedOfferAcceptRefundOfferDialogText: [
    'Teklifi kabul edersen biletin bu tutarla iade edilir. Onaylıyor musun?',
    'If you accept, we’ll refund this amount for your ticket. Accept the offer?',
    'Wenn Sie annehmen, wird Ihr Ticket zu diesem Betrag erstattet. Angebot annehmen?',
  ],
  AutomatedOfferDecline: ['Reddet', 'Decline', 'Ablehnen'],
  AutomatedOfferRejectRefundOfferDialogText: [
    'Teklifi reddedersen bu bilet için bir daha iade isteyemezsin. Emin misin?',
    'If you decline, you can’t ask for another refund of this ticket. Are you sure?',
    'Wenn Sie ablehnen, ist für dieses Ticket keine weitere Erstattungsanfrage möglich. Sind Sie sicher?',
  ],
  AutomatedOfferCancelRefundOfferDemandDialogText: [
    'İade talebini geri çekmek istediğinden emin misin?',
    'Are you sure you want to cancel your refund request?',
    'Möchten Sie Ihre Erstattungsanfrage wirklich zurückziehen?',
  ],

  // History
  AutomatedOfferFinalizedRefundOffers: [
    'Tamamlanan iade talepleri',
    'Completed Requests for Refund Offer',
    'Erledigte Erstattungen',
  ],
  AutomatedOfferNoFinalizedRefundOffers: [
    'Henüz tamamlanmış bir iade talebin yok.',
    'There is no refund offer yet',
    'Sie haben noch keine abgeschlossene Erstattungsanfrage.',
  ],
  AutomatedOfferOffer: ['Teklif', 'Offer', 'Angebot'],

  // Status of a refund offer
  AutomatedOfferRefundOfferWaiting: [
    'İade teklifin hazırlanıyor.',
    'Your refund offer is being prepared.',
    'Ihr Erstattungsangebot wird vorbereitet.',
  ],
  AutomatedOfferRefundOfferWaitingCanceledByUser: [
    'Teklif talebini geri çektin.',
    'You cancelled your request for an offer.',
    'Sie haben Ihre Anfrage zurückgezogen.',
  ],
  AutomatedOfferRefundOfferWaitingCanceledByCallCenterUserDemand: [
    'İade teklifi isteğin üzerine iptal edildi.',
    'Refund offer is cancelled upon your request.',
    'Das Erstattungsangebot wurde auf Ihren Wunsch zurückgezogen.',
  ],
  AutomatedOfferRefundOfferWaitingCanceledByCallCenterAirline: [
    'Havayolunun kuralları iptal ve iadeye izin vermediği için talebin reddedildi.',
    'The refund offer is rejected, since cancellation/refund is not permitted according to the rules of the airline.',
    'Die Anfrage wurde abgelehnt, da die Regeln der Fluggesellschaft keine Erstattung zulassen.',
  ],
  AutomatedOfferRefundOfferAdoptedByCallCenter: [
    'İade teklifin hazırlanıyor.',
    'Your refund offer is being prepared.',
    'Ihr Erstattungsangebot wird vorbereitet.',
  ],
  AutomatedOfferRefundOfferPrepared: [
    'İade teklifin onayını bekliyor.',
    'Your refund offer is ready for your approval.',
    'Ihr Erstattungsangebot wartet auf Ihre Zustimmung.',
  ],
  AutomatedOfferRefundOfferPreparedUserTimeout: [
    'Yanıt süresi dolduğu için iade teklifi geçerliliğini yitirdi.',
    'Refund offer is timed out, since you did not respond within the expected time period.',
    'Das Erstattungsangebot ist abgelaufen, weil die Antwortfrist verstrichen ist.',
  ],
  AutomatedOfferRefundOfferPreparedDenied: [
    'İade teklifini reddettin.',
    'You cancelled the refund offer.',
    'Sie haben das Erstattungsangebot abgelehnt.',
  ],
  AutomatedOfferRefundOfferAccepted: [
    'Teklifi kabul ettin. İaden işleme alındı.',
    'You accepted the offer. Your refund is under way.',
    'Sie haben das Angebot angenommen. Ihre Erstattung ist in Arbeit.',
  ],
  AutomatedOfferRefundOfferAcceptedCanceledByCallCenterUserDemand: [
    'İade teklifi isteğin üzerine iptal edildi.',
    'Refund offer is cancelled upon your request.',
    'Das Erstattungsangebot wurde auf Ihren Wunsch zurückgezogen.',
  ],
  AutomatedOfferRefundOfferAcceptedCanceledByCallCenterAirlineChange: [
    'Havayolu iade koşullarını değiştirdiği için teklif iptal edildi.',
    'The refund offer is cancelled due to the changes made in the refund policy by the airline.',
    'Das Angebot gilt nicht mehr, weil die Fluggesellschaft ihre Erstattungsregeln geändert hat.',
  ],
  AutomatedOfferRefundOfferAcceptedAdoptedByCallCenter: [
    'Teklifi kabul ettin. İaden yapılıyor.',
    'You accepted the offer. We’re making the refund.',
    'Sie haben das Angebot angenommen. Die Erstattung wird ausgeführt.',
  ],
  AutomatedOfferRefundOfferFinalizedSuccessfully: [
    'Biletin iade edildi.',
    'Your ticket is refunded successfully.',
    'Ihr Ticket wurde erstattet.',
  ],
  AutomatedOfferRefundOfferAcceptedCanceledByCallCenterAirlineCancel: [
    'Havayolunun kuralları iptal ve iadeye izin vermediği için talebin reddedildi.',
    'The refund offer is rejected, since cancellation/refund is not permitted according to the rules of the airline.',
    'Die Anfrage wurde abgelehnt, da die Regeln der Fluggesellschaft keine Erstattung zulassen.',
  ],
  AutomatedOfferRefundOfferWaitingCanceledByCallCenterPriceChange: [
    'İade tutarı değiştiği için talebin iptal edildi. Yeni bir talep gönderebilirsin.',
    'Your request was cancelled because the refund amount has changed. You can send a new one.',
    'Ihre Anfrage wurde beendet, weil sich der Betrag geändert hat. Sie können eine neue senden.',
  ],
  AutomatedOfferRefundOfferWaitingCanceledByCallCenterHasCheckin: [
    'Check-in yaptığın için talebin işleme alınamadı. Check-in’i iptal edip yeni bir iade talebi gönder.',
    'Your request cannot be processed since you have already checked in. Please cancel your check-in and make a new refund request.',
    'Ihre Anfrage kann nicht bearbeitet werden, da Sie bereits eingecheckt haben. Bitte heben Sie den Check-in auf und fragen Sie erneut an.',
  ],
  AutomatedOfferRefundOfferWaitingCanceledByCallCenterFlightTimeChange: [
    'Uçuş saati değiştiği için sözlü onayın gerekiyor ve talebin iptal edildi. Lütfen canlı desteğe yaz.',
    'canceled because it needs to be processed in line with your voice approval due to the time change. Please contact us through our live support service.',
    'Die Flugzeit hat sich geändert, daher brauchen wir Ihre mündliche Zustimmung und haben die Anfrage beendet. Bitte schreiben Sie unserem Live-Support.',
  ],

  // Bus and hotel cancellation
  ShoppingAllTicketsRefunded: [
    'Tüm biletler iade edildi.',
    'All tickets have been refunded.',
    'Alle Tickets wurden erstattet.',
  ],
  BusCancelBookingSuccess: [
    'Biletin iptal edildi. Ödeme yaptığın karta {0} iade edilecek.',
    'Your ticket has been cancelled. {0} will go back to the card you paid with.',
    'Ihr Ticket wurde storniert. {0} werden auf Ihre Zahlungskarte erstattet.',
  ],
  BusCancelBookingFailure: [
    'Biletin iptal edilemedi. Firma online iptale izin vermiyor ya da kalkışa az kalmış olabilir. Lütfen canlı desteğe yaz.',
    'Your ticket couldn’t be cancelled. The bus company may not allow it online, or the bus leaves too soon. Please contact our live support.',
    'Ihr Ticket konnte nicht storniert werden. Vielleicht erlaubt es das Busunternehmen online nicht, oder die Abfahrt ist zu nah. Bitte schreiben Sie unserem Live-Support.',
  ],
  OffersCancelBusQuestion: [
    'Hemen iptal edilecek:\n\n{0}\n\nBu işlem geri alınamaz. Devam edilsin mi?',
    'This will be cancelled right away:\n\n{0}\n\nIt can’t be undone. Continue?',
    'Sofort storniert wird:\n\n{0}\n\nDas lässt sich nicht rückgängig machen. Fortfahren?',
  ],
  OffersBusRefunded: [
    'Biletin iptal edildi. {0} iade edilecek.',
    'Your ticket has been cancelled. {0} will be refunded.',
    'Ihr Ticket wurde storniert. {0} werden erstattet.',
  ],
  OffersBusCancelled: ['Biletin iptal edildi.', 'Your ticket has been cancelled.', 'Ihr Ticket wurde storniert.'],
  OffersBusPartlyCancelled: [
    'Biletlerin bir kısmı iptal edildi, {0} iade edilecek. İptal edilemeyen koltuklar: {1}.',
    'Some of the tickets have been cancelled: {0} will be refunded. Seats that couldn’t be cancelled: {1}.',
    'Ein Teil der Tickets wurde storniert: {0} werden erstattet. Nicht stornierte Plätze: {1}.',
  ],
  OffersCancelStayQuestion: [
    'Hemen iptal edilecek:\n{0}\n\nDevam edilsin mi?',
    'This will be cancelled right away:\n{0}\n\nContinue?',
    'Sofort storniert wird:\n{0}\n\nFortfahren?',
  ],
  HotelHotelRefundTitle: ['Konaklamanı iptal et', 'Cancel your stay', 'Aufenthalt stornieren'],
  HotelHotelRefundSubTitle: [
    'Devam ettiğinde rezervasyonunun tamamı hemen iptal edilir.',
    'When you continue, your whole reservation is cancelled right away.',
    'Wenn Sie fortfahren, wird Ihre gesamte Reservierung sofort storniert.',
  ],
  HotelCanCancelReservation: [
    'Rezervasyonunu ücretsiz iptal edebilirsin.',
    'You can cancel your reservation for free.',
    'Sie können Ihre Reservierung kostenlos stornieren.',
  ],
  HotelCannotRefund: [
    'Bu rezervasyon iade edilemez. İptal edersen ödediğin tutar geri verilmez.',
    'This reservation isn’t refundable. If you cancel, you won’t get your money back.',
    'Diese Reservierung wird nicht erstattet. Bei einer Stornierung erhalten Sie kein Geld zurück.',
  ],
  OffersInterestIsKept: [
    'Taksit farkı iade edilmez.',
    'The cost of instalments isn’t refunded.',
    'Die Kosten der Ratenzahlung werden nicht erstattet.',
  ],
  OffersStayRefunded: [
    'Konaklaman iptal edildi. Ödediğin tutar iade edilecek.',
    'Your stay has been cancelled. What you paid will be refunded.',
    'Ihr Aufenthalt wurde storniert. Der bezahlte Betrag wird erstattet.',
  ],
  HotelCancelBookingSuccess: [
    'Konaklaman iptal edildi.',
    'Your stay has been cancelled.',
    'Ihr Aufenthalt wurde storniert.',
  ],
  HotelCancelBookingFailure: [
    'Konaklaman iptal edilemedi. Lütfen tekrar dene ya da canlı desteğe yaz.',
    'Your stay couldn’t be cancelled. Please try again or contact our live support.',
    'Ihr Aufenthalt konnte nicht storniert werden. Bitte versuchen Sie es erneut oder schreiben Sie unserem Live-Support.',
  ],
};
