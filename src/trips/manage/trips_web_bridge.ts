import * as v from "valibot";
import { parseRecord } from "#/core/http/decoding";
import { optionalList, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import {
  type Bridge,
  type BridgeResult,
  type PageAction,
  withJson,
  withText,
} from "#/web/view/bridge/bridge";

const SECOND = 1000;

const readWebOrder = withJson((data) => ({ status: "refxTrip", data }));

/** Trips and boarding passes that people find, buy or get on the airline's web site. */
export default {
  handlers: [
    {
      name: "sendPNRAndLastName",
      callers: "airline",
      delay: 0,
      handle: withText((text) => readNamedBooking("sendPNRAndLastName", text) ?? { status: "retry" }),
    },
    {
      name: "preCapturePNRAndLastName",
      callers: "airline",
      delay: 0,
      handle: withText((text) => readNamedBooking("preCapturePNRAndLastName", text)),
    },
    {
      name: "sendRefxTripData",
      callers: "airline",
      delay: SECOND,
      outlivesPage: true,
      handle: (args) => (args.length ? readWebOrder(args) : null),
    },
    {
      name: "boardingPassesTabList",
      callers: "airline",
      delay: SECOND,
      outlivesPage: true,
      handle: withJson((data) => ({ status: "boardingPass", data })),
    },
  ],
  actions: {
    sendPNRAndLastName: later("storeNamedBooking"),
    preCapturePNRAndLastName: later("keepNamedBooking"),
    refxTrip: later("storeWebOrder"),
    trip: later("storeWebTrips"),
    boardingPass: later("storeBoardingPasses"),
    "toast-trip-calendar": later("tellAndOfferCalendar"),
    "close-toast-trip-calendar": later("tellOfferCalendarAndClose"),
  },
} satisfies Bridge;

const NamedBooking = v.object({
  data: v.object({ pnr: optionalText, pax: optionalList(v.object({ lastName: optionalText })) }),
});

/** The reference of a booking, with the last name of its first passenger. Nothing when it can't be read. */
function readNamedBooking(status: string, text: string): BridgeResult | undefined {
  try {
    const { pnr, pax } = parseRecord(NamedBooking, JSON.parse(text)).data;
    return { status, pnr, lastName: pax?.[0]?.lastName };
  } catch {
    logDebug(`${status} has brought something unreadable`);
    return undefined;
  }
}

/** An action whose work comes with the first hand-over, together with the records that it reads. */
function later(name: keyof typeof import("./web_hand_overs")): PageAction {
  return async (result, page) => (await import("./web_hand_overs"))[name](result, page);
}
