const loadBuiltIn = () => import('./builtIn');

export const Airports = async () => (await loadBuiltIn()).airports;
export const LocalizedAirports = async () => (await loadBuiltIn()).localizedAirports;
export const LocalizedAirportCities = async () => (await loadBuiltIn()).localizedAirportCities;
export const Airlines = async () => (await loadBuiltIn()).airlines;
export const LocalizedAirlines = async () => (await loadBuiltIn()).localizedAirlines;
export const Countries = async () => (await loadBuiltIn()).countries;
export const LocalizedCountries = async () => (await loadBuiltIn()).localizedCountries;
/** Only available from the server. */
export const TaxOffices = async () => ({});
export const Cities = async () => ({});
