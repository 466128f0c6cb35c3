import type { Texts } from '@/core/dictionary';

/** Changing a ticket: Turkish, English, German. */
export const changeTexts: Texts = {
  // Requesting a change
  AutomatedOfferPleaseSelectPassengersToReissue2: [
    'Biletini değiştirmek istediğin yolcuları seç.',
    'Please select the passengers of the tickets you want to change',
    'Bitte wählen Sie die Reisenden, deren Tickets Sie umbuchen möchten.',
  ],
  AutomatedOfferSelectFlightsToReissue: [
    'Değiştirmek istediğin uçuşları seç.',
    'Which flights do you want to change?',
    'Bitte wählen Sie die Flüge, die Sie umbuchen möchten.',
  ],
  AutomatedOfferReissuePleaseFillTheForm: [
    'Aşağıdaki alanları doldurup yeni bir arama yap.',
    'Please fill in the required fields below and make a new search.',
    'Bitte füllen Sie die Felder aus und suchen Sie neu.',
  ],
  AutomatedOfferReissueDemandOfferNotice: [
    'Lütfen mevcut uçuşundan farklı bir uçuş seç. Havayolu değiştirilemez; başka bir havayoluyla uçmak istersen önce iade isteyip sonra yeni bilet alabilirsin.',
    'Please select a different flight than your current flight. Airline cannot be changed. If you want to change the airline, you can first request a refund, and then buy a new ticket.',
    'Bitte wählen Sie einen anderen als Ihren jetzigen Flug. Die Fluggesellschaft kann nicht gewechselt werden; beantragen Sie dafür zuerst eine Erstattung und kaufen Sie dann ein neues Ticket.',
  ],
  AutomatedOfferValidateSegmentsNewReissueOffer: [
    'Değişiklik teklifi için en az bir uçuş (gidiş ya da dönüş) seçmelisin.',
    'You need to select at least one flight (departure or return) in order to request a reissue offer.',
    'Bitte wählen Sie mindestens einen Flug (Hin- oder Rückflug) für die Umbuchungsanfrage.',
  ],
  AutomatedOfferReissueFlight: ['Yeni uçuş', 'Flight', 'Neuer Flug'],
  AutomatedOfferDemandReissueOffer: ['Değişiklik teklifi al', 'Get a change offer', 'Umbuchungsangebot anfordern'],

  OffersBackTooEarly: [
    'Dönüş uçuşun, gidiş uçuşun varmadan kalkıyor. Yine de teklif istiyor musun?',
    'Your return flight would leave before your outbound flight has arrived. Ask for the offer anyway?',
    'Ihr Rückflug würde starten, bevor der Hinflug angekommen ist. Trotzdem ein Angebot anfordern?',
  ],
  OffersNothingIsChangedYet: [
    'Önce sana değişikliğin tutarını bildiririz. Sen ödeme yapmadan biletin değişmez.',
    'First we tell you what the change costs. Your ticket stays as it is until you pay.',
    'Zuerst nennen wir Ihnen den Preis. Ihr Ticket bleibt unverändert, bis Sie bezahlen.',
  ],

  // The offer
  AutomatedOfferNewReissueOfferCreated: [
    'Değişiklik teklifin hazır!',
    'Your change offer is ready!',
    'Ihr Umbuchungsangebot ist fertig!',
  ],
  AutomatedOfferReissueOfferInProgress: [
    'Değişiklik teklifin hazırlanıyor. Hazır olunca onayına sunacağız.',
    'We’re preparing your change offer. You can approve it as soon as it’s ready.',
    'Ihr Umbuchungsangebot wird vorbereitet. Sobald es fertig ist, können Sie es annehmen.',
  ],
  AutomatedOfferReissueOfferWaitingCustomerInteractionWarning: [
    'Teklif yanıtını bekliyor. Ödemeyi yapınca biletin değiştirilir.',
    'The offer is waiting for your answer. Your ticket is changed once you’ve paid.',
    'Das Angebot wartet auf Ihre Antwort. Nach der Zahlung wird Ihr Ticket umgebucht.',
  ],
  AutomatedOfferTicketReissueAmount: ['Değişiklik tutarı:', 'Price of the change:', 'Preis der Umbuchung:'],
  AutomatedOfferRejectReissueOfferDialogText: [
    'Değişiklik teklifini reddetmek istediğinden emin misin?',
    'Are you sure you want to decline the change offer?',
    'Möchten Sie das Umbuchungsangebot wirklich ablehnen?',
  ],
  AutomatedOfferCancelReissueOfferDemandDialogText: [
    'Değişiklik talebini geri çekmek istediğinden emin misin?',
    'Are you sure you want to withdraw your change request?',
    'Möchten Sie Ihre Umbuchungsanfrage wirklich zurückziehen?',
  ],

  // History
  AutomatedOfferFinalizedReissueOffers: [
    'Tamamlanan değişiklik talepleri',
    'Completed Requests for Reissue Offer',
    'Erledigte Umbuchungen',
  ],
  AutomatedOfferNoFinalizedReissueOffers: [
    'Henüz tamamlanmış bir değişiklik talebin yok.',
    'You have no completed change requests yet.',
    'Sie haben noch keine abgeschlossene Umbuchungsanfrage.',
  ],

  // Status of a change offer
  AutomatedOfferReissueOfferWaiting: [
    'Değişiklik teklifin hazırlanıyor.',
    'Your change offer is being prepared.',
    'Ihr Umbuchungsangebot wird vorbereitet.',
  ],
  AutomatedOfferReissueOfferWaitingCanceledByUser: [
    'Değişiklik talebini geri çektin.',
    'You withdrew your change request.',
    'Sie haben Ihre Anfrage zurückgezogen.',
  ],
  AutomatedOfferReissueOfferWaitingCanceledByCallCenterUserDemand: [
    'Değişiklik talebi isteğin üzerine iptal edildi.',
    'Your change request was cancelled, as you asked.',
    'Die Umbuchungsanfrage wurde auf Ihren Wunsch zurückgezogen.',
  ],
  AutomatedOfferReissueOfferWaitingCanceledByCallCenterAirline: [
    'Havayolunun kuralları değişikliğe izin vermediği için talebin reddedildi.',
    'Your request was rejected because the airline’s rules don’t allow changes.',
    'Die Anfrage wurde abgelehnt, da die Regeln der Fluggesellschaft keine Umbuchung zulassen.',
  ],
  AutomatedOfferReissueOfferAdoptedByCallCenter: [
    'Değişiklik teklifin hazırlanıyor.',
    'Your change offer is being prepared.',
    'Ihr Umbuchungsangebot wird vorbereitet.',
  ],
  AutomatedOfferReissueOfferPrepared: [
    'Değişiklik teklifin onayını bekliyor.',
    'Your change offer is ready for your approval.',
    'Ihr Umbuchungsangebot wartet auf Ihre Zustimmung.',
  ],
  AutomatedOfferReissueOfferPreparedUserTimeout: [
    'Yanıt süresi dolduğu için değişiklik teklifi geçerliliğini yitirdi.',
    'The change offer has expired because there was no answer in time.',
    'Das Umbuchungsangebot ist abgelaufen, weil die Antwortfrist verstrichen ist.',
  ],
  AutomatedOfferReissueOfferPreparedDenied: [
    'Değişiklik teklifini reddettin.',
    'You declined the change offer.',
    'Sie haben das Umbuchungsangebot abgelehnt.',
  ],
  AutomatedOfferReissueOfferAccepted: [
    'Değişikliğin işleme alındı. Yeni biletini e-postana göndereceğiz.',
    'Your change is under way. We’ll send the new ticket to your e-mail.',
    'Ihre Umbuchung ist in Arbeit. Das neue Ticket erhalten Sie per E-Mail.',
  ],
  AutomatedOfferReissueOfferAcceptedCanceledByCallCenterUserDemand: [
    'Değişikliği isteğin üzerine iptal ettik.',
    'The change was cancelled at your request.',
    'Die Umbuchung wurde auf Ihren Wunsch nicht ausgeführt.',
  ],
  AutomatedOfferReissueOfferAcceptedCanceledByCallCenterAirlineChange: [
    'Havayolu değişiklik koşullarını değiştirdiği için teklif iptal edildi.',
    'The offer was cancelled because the airline has changed its rules.',
    'Das Angebot gilt nicht mehr, weil die Fluggesellschaft ihre Regeln geändert hat.',
  ],
  AutomatedOfferReissueOfferAcceptedAdoptedByCallCenter: [
    'Biletin değiştiriliyor.',
    'Your ticket is being changed.',
    'Ihr Ticket wird umgebucht.',
  ],
  AutomatedOfferReissueOfferFinalizedSuccessfully: [
    'Biletin değiştirildi.',
    'Your ticket has been changed.',
    'Ihr Ticket wurde umgebucht.',
  ],
  AutomatedOfferReissueOfferAcceptedCanceledByCallCenterAirlineCancel: [
    'Fiyat farkı ödenmediği için değişiklik iptal edildi.',
    'The change was cancelled because the difference in price wasn’t paid.',
    'Die Umbuchung wurde nicht ausgeführt, weil der Preisunterschied nicht bezahlt wurde.',
  ],
  AutomatedOfferReissueOfferWaitingCanceledByCallCenterPriceChange: [
    'Fiyat değiştiği için talebin iptal edildi. Yeni bir talep gönderebilirsin.',
    'Your request was cancelled because the price has changed. You can send a new one.',
    'Ihre Anfrage wurde beendet, weil sich der Preis geändert hat. Sie können eine neue senden.',
  ],
  AutomatedOfferReissueOfferWaitingCanceledByCallCenterHasCheckin: [
    'Check-in yaptığın için talebin işleme alınamadı. Check-in’i iptal edip yeni bir talep gönder.',
    'Your request couldn’t be processed because you’ve checked in. Please cancel the check-in and ask again.',
    'Ihre Anfrage kann nicht bearbeitet werden, da Sie bereits eingecheckt haben. Bitte heben Sie den Check-in auf und fragen Sie erneut an.',
  ],
  AutomatedOfferReissueOfferWaitingCanceledByCallCenterFlightTimeChange: [
    'Uçuş saati değiştiği için sözlü onayın gerekiyor ve talebin iptal edildi. Lütfen canlı desteğe yaz.',
    'The flight’s time has changed. We need your spoken approval, so we’ve cancelled the request. Please contact our live support.',
    'Die Flugzeit hat sich geändert, daher brauchen wir Ihre mündliche Zustimmung und haben die Anfrage beendet. Bitte schreiben Sie unserem Live-Support.',
  ],

  // Paying for the change
  PaymentInstallmentInterestCost: ['Taksit farkı', 'Cost of instalments', 'Kosten der Ratenzahlung'],
  PaymentAmountToPayWithCreditCardMobile: ['Kartla ödenecek tutar', 'To pay by card', 'Mit Karte zu zahlen'],
};
