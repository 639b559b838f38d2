import { settings } from "#/core/settings";

/** The address that takes the fields of a document check, and leads on to whoever does it. */
export const TRAVEL_READY = `${settings.paymentSite}/api/check-in/travel-ready`;

/** Questions and answers about the check of documents. */
export const TRAVEL_READY_FAQ: string =
  import.meta.env.AIRLINE_TRAVEL_READY_FAQ ?? `${settings.helpSite}/faq/travel-ready`;
