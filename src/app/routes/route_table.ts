import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { loadOnce } from "#/toolkit/load_once";
import { joinRoutes, type Route } from "#/toolkit/routes";
import { readArguments } from "./argument_check";

type RoutesFile = Readonly<Record<string, readonly Route[]>>;

const files = import.meta.glob<RoutesFile>("/src/**/*_routes.ts", { eager: true });

/** All routes that links, messages and reports know. */
export const allRoutes: ReadonlyMap<string, Route> = new Map(
  [...joinRoutes(Object.values(files).flatMap((file) => Object.values(file)))].map(([name, route]) => [
    name,
    prepared(route),
  ]),
);

/** Whether a link may open the page of that name. Nothing for a name that no page has. */
export function opensByLink(name: string): boolean | undefined {
  const route = allRoutes.get(name);
  return route && route.opensByLink !== false;
}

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
    // Whoever fetches the page ahead has all that it takes to open it.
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
 * A booking that is handed over becomes the one that all booking pages work on. Answers where people are led if there is none then, or
 * if it hasn't come as far as its page needs.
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
