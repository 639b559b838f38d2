import { isProduction } from "#/platform/environment";
import { loadOnce } from "#/toolkit/load_once";
import { joinRoutes, type Route, type RouteFacts } from "#/toolkit/routes";
import { appScope } from "#/toolkit/scope";
import { readArguments } from "./argument_check";
import { bookingRouteRecords } from "./booking_route_records";
import { checkInRouteRecords } from "./check_in_route_records";
import { mainRouteRecords } from "./main_route_records";

const records = { ...mainRouteRecords, ...checkInRouteRecords, ...bookingRouteRecords };

declare module "#/toolkit/routes" {
  interface KnownRoutes extends Record<keyof typeof records, unknown> {}
}

type RoutesFile = Readonly<Record<string, readonly Route[]>>;

const files = import.meta.glob<RoutesFile>("/src/**/*_routes.ts", { eager: true });

/** A plain page stands in for those that their features haven't built yet. */
const missing = Object.entries<RouteFacts>(records).map(
  ([name, facts]): Route => ({ ...facts, name, load: () => import("./missing_page") }),
);

const known = joinRoutes([...Object.values(files).flatMap((file) => Object.values(file)), missing]);

/** All routes that links, messages and reports know. For developers' pages there is no way in production. */
export const allRoutes: ReadonlyMap<string, Route> = new Map(
  [...known]
    .filter(([, { isTestPage }]) => !(isTestPage && isProduction))
    .map(([name, route]) => [name, prepared(route)]),
);

/** Whether a link may open the page of that name. Nothing for a name that no page has. */
export function opensByLink(name: string): boolean | undefined {
  const route = allRoutes.get(name);
  return route ? route.opensByLink !== false : known.has(name) ? false : undefined;
}

function prepared(route: Route): Route {
  const { args = {}, needsBooking } = route;
  return {
    ...route,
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
