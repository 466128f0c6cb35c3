/*
 * Gathers the route tables of the sandbox's areas into one list, so that other code can import
 * them together. The two seed modules are imported without a binding, so they matter only for what
 * they run while loading; removing them as unused imports would lose that.
 */
import accounts from './accounts';
import type { RouteHandlers } from './api';
import bank from './bank';
import busSales from './busSales';
import busTickets from './busTickets';
import campaigns from './campaigns';
import cardPoints from './cardPoints';
import contactForm from './contactForm';
import controlApi from './control';
import controlRecords from './controlRecords';
import deals from './deals';
import flightBooking from './flightBooking';
import './flightSeeds';
import flightPrices from './flightPrices';
import flightSearch from './flightSearch';
import flightTrips from './flightTrips';
import hotelPictures from './hotelPictures';
import hotelPlaces from './hotelPlaces';
import hotelSales from './hotelSales';
import hotelStays from './hotelStays';
import loyalty from './loyalty';
import './busAndHotelSeeds';
import pages from './pages';
import payments from './payments';
import pictures from './pictures';
import places from './places';
import reference from './reference';
import refundOffers from './refundOffers';
import reissueOffers from './reissueOffers';
import ticketOffers from './ticketOffers';
import travellerHistory from './travellerHistory';

export const routeHandlers: readonly RouteHandlers[] = [
  accounts,
  reference,
  places,
  flightSearch,
  flightPrices,
  flightBooking,
  flightTrips,
  ticketOffers,
  refundOffers,
  reissueOffers,
  hotelPictures,
  hotelPlaces,
  hotelSales,
  hotelStays,
  travellerHistory,
  bank,
  busSales,
  busTickets,
  campaigns,
  cardPoints,
  contactForm,
  deals,
  loyalty,
  pages,
  payments,
  pictures,
  controlApi,
  controlRecords,
];
