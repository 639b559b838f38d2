import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { hostedPage, siteAt } from "../web/hosted_page";
import { withCalls } from "../web/page_parts";
import { findBooking } from "./bookings";
import { bookingPage } from "./manage_booking_page";
import { CHANGES } from "./manage_for_tests";

type Fields = Readonly<Record<string, string | undefined>>;

export const service = new Service();
const site = service.host(WEB_HOST);

service.gateway.post("/api/zq/mobile-app/proxy/manage-booking", (call) => {
  const { REC_LOC, E_TICKET_NUMBER, DIRECT_RETRIEVE_LASTNAME, DIRECT_RETRIEVE } = call.body<Fields>();
  return {
    url: siteAt(call, WEB_HOST, "/manage-booking/portal?"),
    payload: {
      REC_LOC,
      E_TICKET_NUMBER,
      DIRECT_RETRIEVE_LASTNAME,
      DIRECT_RETRIEVE,
      RAW_DATA: "not for the address",
    },
  };
});

site.post("/manage-booking/retrieve", (call) => {
  const { recLoc, lastName, embedded } = call.body<Fields>();
  return bookingPage(call, recLoc, lastName, { isForApp: embedded === "true" });
});

site.get("/manage-booking/portal", (call) => {
  const { REC_LOC, E_TICKET_NUMBER, DIRECT_RETRIEVE_LASTNAME, DIRECT_RETRIEVE } = call.query as Fields;
  const isForApp = DIRECT_RETRIEVE === "TRUE";
  return bookingPage(call, REC_LOC ?? E_TICKET_NUMBER, DIRECT_RETRIEVE_LASTNAME, { isForApp });
});

site.post("/manage-booking/change", (call) => {
  const { reference = "", lastName = "", change = "" } = call.body<Fields>();
  const booking = findBooking(call.browser, reference, lastName);
  if (booking) CHANGES[change]?.[1](call, booking);
  return bookingPage(call, reference, lastName);
});

/** Where people come back to after each step. */
site.get("/manage-booking/booking", (call) => {
  const { reference, lastName, done = "" } = call.query as Fields;
  return bookingPage(call, reference, lastName, { done });
});

site.get("/hq/en/help.html/", (call) =>
  hostedPage(
    call,
    ["Contact centre", "Service client"],
    html`<p>${inLanguageOf(call)(["We are here for you day and night:", "Nous sommes là jour et nuit :"])} ${withCalls("+44 20 7946 0142")}</p>`,
  ),
);
