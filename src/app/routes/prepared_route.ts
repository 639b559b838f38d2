import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { loadOnce } from "#/toolkit/load_once";
import type { Route } from "#/toolkit/routes";
import { readArguments } from "./argument_check";

/** Routes as the app opens them: with checked arguments, and with the booking that a page needs. */
export const preparedRoutes = (routes: ReadonlyMap<string, Route>): ReadonlyMap<string, Route> =>
  new Map([...routes].map(([name, route]) => [name, prepared(route)]));

function prepared(route: Route): Route {
  const { args = {}, needsBooking, tracking } = route;
  return {
    ...route,
    ...((needsBooking || tracking?.tellsOfBooking) && pageOfBooking(route)),
    prepare: async (given) => {
      const read = readArguments(args, given as Readonly<Record<string, unknown>>);
      if (!read || !needsBooking) return read;
      return (await takeBooking(read.bookingStateDataProvider, needsBooking)) ?? read;
    },
  };
}

function pageOfBooking({ load, tracking }: Route): Pick<Route, "load" | "tracking"> {
  return {
    tracking: { siteSection: BOOKING_SITE_SECTION, ...tracking },
    // A page that is fetched ahead comes with all that it takes to open it.
    load: async () => {
      const [page, [, , , { currentBookingFacts }]] = await Promise.all([load(), loadBooking()]);
      return { ...page, viewFacts: currentBookingFacts };
    },
  };
}

const loadBooking = loadOnce(() =>
  Promise.all([
    import("#/booking/engine/booking_state"),
    import("#/booking/engine/current_booking"),
    import("#/booking/engine/booking_steps"),
    import("#/booking/shared/tracking/booking_analytics_context"),
  ]),
);

/**
 * Makes a booking that is handed over the one that all booking pages work on. Answers where people are led if there is none
 * then, or if it hasn't come as far as its page needs.
 */
async function takeBooking(
  state: unknown,
  needed: NonNullable<Route["needsBooking"]>,
): Promise<"home" | "elsewhere" | undefined> {
  const [{ BookingStateDataProvider }, current, { hasReached, openCurrentStep }] = await loadBooking();
  if (state instanceof BookingStateDataProvider) current.installBookingState(state);
  if (!current.hasBooking({ orPaid: needed === "to read" })) return "home";
  const booking = current.currentBookingState();
  if (needed === true || hasReached(booking, needed === "to read" ? "cart" : needed)) return undefined;
  openCurrentStep(booking);
  return "elsewhere";
}
