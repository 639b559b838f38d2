import type { Call } from "../core/call";
import { WEB_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";

/** Where the web site shows a booking, and what it wants back for that. It looks for the booking only then. */
export const retrieveBooking = (
  call: Call,
  { ticketNumber, lastName, language }: Readonly<Record<string, string>>,
) => ({
  url: siteAt(call, WEB_HOST, "/manage-booking/retrieve"),
  params: { LANGUAGE: language, SITE: "TALVAPP1", recLoc: ticketNumber, lastName },
});
