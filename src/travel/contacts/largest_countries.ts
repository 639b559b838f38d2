/** Of the countries that share a dialling code, the one with most people. */
export const LARGEST_COUNTRIES = ["US", "GB", "RU", "IT", "NO", "AU", "NZ", "MA", "FI", "RE", "GP", "CW"];
