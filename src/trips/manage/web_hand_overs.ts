import { BoardingPassTabList } from "#/boarding_pass/stored/boarding_pass_records";
import { mergeStoredBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { reportFailure } from "#/core/http/api_error";
import { parseRecord } from "#/core/http/decoding";
import { describeFailure } from "#/core/http/describe_failure";
import { isObject, JsonObject } from "#/core/records";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { isShown } from "#/trips/list/trip_lists";
import { refreshTrips } from "#/trips/refresh/refresh_trips";
import { keepIncompleteBooking } from "#/trips/store/incomplete_bookings";
import {
  allowTrip,
  announceNewTrips,
  putTrip,
  storeTripByReference,
} from "#/trips/store/store_trip_by_reference";
import { readTrip, type Trip } from "#/trips/store/trip";
import { readTrips, tryReadTrip, updateTrips } from "#/trips/store/trips_store";
import type { BridgeResult, PageAction } from "#/web/view/bridge/bridge";
import { askForRating } from "#/web/view/calls/ask_for_rating";
import { addTripDraft } from "./add_trip_draft";
import { tellOfTrip } from "./trip_calendar";
import { WebOrder } from "./web_order";

/** People have found or bought a booking on the web. The airline's page names each one that it shows, also those that people manage. */
export const storeNamedBooking: PageAction = async ({ pnr, lastName }, page) => {
  if (typeof pnr !== "string" || !pnr) return;
  const name = readName(lastName);
  if (!name) return page.errors.showBridgeRetryDialog();
  const known = (await readTrips()).get(pnr);
  if (known && isShown(known)) {
    addTripDraft.clear();
    return void refreshTrips(new Map([[pnr, known]])).catch(reportFailure);
  }
  // Whether the booking was found or bought can't be told here, but by the next sync: a member's account lists what was bought.
  return addTrip(page, async () => [await storeTrip(pnr, name, true)]);
};

/**
 * Notes a booking that the page is about to hand over: should it close too early, the next refresh of the trips finds the
 * booking.
 */
export const keepNamedBooking: PageAction = async ({ pnr, lastName }) => {
  const name = readName(lastName);
  if (typeof pnr === "string" && pnr && name)
    await keepIncompleteBooking({ pnr, lastName: name }).catch(reportFailure);
};

/** The web booking hands over the whole order. Its reference and its first traveller tell which trip to fetch. */
export const storeWebOrder: PageAction = async ({ data }, page) => {
  const { pageTripData } = parseRecord(JsonObject, data);
  if (!isObject(pageTripData)) return;
  await addTrip(page, async () => {
    const { id, travelers } = parseRecord(WebOrder, pageTripData);
    const name = readName(travelers?.[0]?.names?.[0]?.lastName);
    return id && name ? [await storeTrip(id, name)] : [];
  });
};

/** Trips as they are to be stored, by booking reference. */
export const storeWebTrips: PageAction = async ({ data }, page) => {
  const handedOver = Object.entries(parseRecord(JsonObject, data));
  if (!handedOver.length) return;
  const others: string[] = [];
  const trips = handedOver.flatMap(([key, value]) => {
    const trip = tryReadTrip(value);
    if (trip?.bookingReference && trip.lastName) return [{ key, trip }];
    others.push(typeof value);
    return [];
  });
  if (others.length)
    reportErrorWithApiHeaders(new Error("TripDataBridge data is invalid"), [
      `No trips: ${others.join(", ")}`,
    ]);
  await addTrip(page, async () => {
    if (!trips.length) throw new Error("None of these is a trip");
    for (const { key, trip } of trips) await allowTrip(trip, key);
    await updateTrips((stored) => {
      // Trips without a state would become those of whoever signs in next.
      for (const { key, trip } of trips)
        putTrip(stored, key, { ...trip, stateType: trip.stateType ?? "manual" });
    });
    announceNewTrips("trip_data_bridge");
    return trips.map(({ trip }) => trip);
  });
};

export const storeBoardingPasses: PageAction = async ({ data }) => {
  const passes = parseRecord(BoardingPassTabList, data);
  // When storing fails, the page tells people.
  await mergeStoredBoardingPasses(passes);
  // Nobody should rely on a pass at the airport that was never issued.
  if (!passes.boardingPassesTabList?.some(({ boardingPasses }) => boardingPasses?.length)) return;
  tell(translate("check_in_boarding_pass_saved"));
  askForRating();
};

/** The page has stored the trip that it speaks of. */
export const tellAndOfferCalendar: PageAction = async ({ message, data }, page) => {
  await tellOfTrip(page, String(message ?? ""), readHandedTrip(data));
};

export const tellOfferCalendarAndClose: PageAction = async (result, page) => {
  await tellAndOfferCalendar(result, page);
  page.finish();
};

type Page = Parameters<PageAction>[1];

/** Says that trips have been added, once they are stored, and offers the calendar for a single one. */
async function addTrip(page: Page, store: () => Promise<readonly Trip[]>): Promise<void> {
  let trips: readonly Trip[] = [];
  const typed = addTripDraft.text;
  try {
    await page.whileLoading(async () => {
      trips = await store();
    });
  } catch (error) {
    reportFailure(error);
    const message = describeFailure(error, { what: translate("my_trips_add_trip_failed") }).line;
    // A page that is loaded again might sell the same flights again.
    return page.errors.showBridgeRetryDialog(message, () => addTrip(page, store));
  }
  const [trip, ...others] = trips;
  if (!trip) return;
  addTripDraft.clear(typed);
  // An unpaid booking may have ended, for example, and one of last year has been flown.
  if (!trips.some(isShown)) return tell(translate("my_trips_add_trip_failed"));
  // The hosted page may have closed meanwhile, and a question would come out of nowhere.
  const canAsk = !others.length && page.isInFront;
  await tellOfTrip(page, translate("my_trips_add_trip_added"), canAsk ? trip : undefined);
}

const storeTrip = (bookingReference: string, lastName: string, isAddedByHand = false): Promise<Trip> =>
  storeTripByReference({ bookingReference, lastName, isAddedByHand, from: "booking_bridge" });

const readName = (name: unknown): string => (typeof name === "string" ? name.trim() : "");

/**
 * The trip that a page hands over, as an object or as its JSON. Without one that can be read, the page has only something to
 * say.
 */
function readHandedTrip(data: BridgeResult["data"]): Trip | undefined {
  try {
    return readTrip(typeof data === "string" ? JSON.parse(data) : data);
  } catch {
    return undefined;
  }
}

const tell = (message: string): void => showToaster({ message, type: ToastType.neutral });
