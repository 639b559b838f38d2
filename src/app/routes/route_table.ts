import { loadOnce } from "#/toolkit/load_once";
import { joinRoutes, type Route } from "#/toolkit/routes";
import { appScope } from "#/toolkit/scope";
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
  const { args = {}, needsBooking } = route;
  return {
    ...route,
    // Whoever fetches the page ahead has all that it takes to open it.
    load: needsBooking ? () => Promise.all([route.load(), loadBooking()]).then(([page]) => page) : route.load,
    prepare: async (given) => {
      const read = readArguments(args, given as Readonly<Record<string, unknown>>);
      if (!read || !needsBooking) return read;
      return (await takeBooking(read.bookingStateDataProvider)) ? read : "home";
    },
  };
}

const loadBooking = loadOnce(() =>
  Promise.all([import("#/booking/engine/booking_state"), import("#/booking/engine/current_booking")]),
);

/** A booking that is handed over becomes the one that all booking pages work on. Answers whether there is one then. */
async function takeBooking(state: unknown): Promise<boolean> {
  const [{ BookingStateDataProvider }, { installBookingState }] = await loadBooking();
  if (state instanceof BookingStateDataProvider) installBookingState(state);
  return appScope.has(BookingStateDataProvider);
}
