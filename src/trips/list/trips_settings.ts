import { settings } from "#/core/settings";

/** The page about the lounge that people have at the airline's home airport. */
export const LOUNGE_PAGE: string =
  import.meta.env.AIRLINE_LOUNGE_PAGE ?? `${settings.webSite}/lounges/kelvara`;

/** The airport with that lounge. */
export const LOUNGE_AIRPORT = "QVZ";
