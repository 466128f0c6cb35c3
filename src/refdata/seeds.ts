/** The built-in lists, which load when the first of them is asked for. */
const builtIn = () => import('./builtIn');

export const Airports = async () => (await builtIn()).airports;
export const LocalizedAirports = async () => (await builtIn()).localizedAirports;
export const LocalizedAirportCities = async () => (await builtIn()).localizedAirportCities;
export const Airlines = async () => (await builtIn()).airlines;
export const LocalizedAirlines = async () => (await builtIn()).localizedAirlines;
export const Countries = async () => (await builtIn()).countries;
export const LocalizedCountries = async () => (await builtIn()).localizedCountries;
/** These two come from the server alone. */
export const TaxOffices = async () => ({});
export const Cities = async () => ({});
