import { isProduction } from "#/platform/environment";
import { joinRoutes, type Route } from "#/toolkit/routes";
import { readArguments } from "./argument_check";
import { bookingRouteRecords } from "./booking_route_records";
import { checkInRouteRecords } from "./check_in_route_records";
import { mainRouteRecords } from "./main_route_records";
import type { RouteRecord } from "./route_record";

/** All routes that the airline's links, reports and messages know, in their order. */
const records = { ...mainRouteRecords, ...checkInRouteRecords, ...bookingRouteRecords };

declare module "#/toolkit/routes" {
  interface KnownRoutes extends Record<keyof typeof records, unknown> {}
}

export const routeRecords: ReadonlyMap<string, RouteRecord> = new Map<string, RouteRecord>(
  Object.entries<RouteRecord>(records).filter(([, { isTestPage }]) => !(isTestPage && isProduction)),
);

/** For developers: in production nobody gets there. */
export const isHiddenRoute = (name: string): boolean => name in records && !routeRecords.has(name);

type RoutesFile = Readonly<Record<string, readonly Route[]>>;

const files = import.meta.glob<RoutesFile>("/src/**/*_routes.ts", { eager: true });

const featureRoutes = joinRoutes(Object.values(files).flatMap((file) => Object.values(file)));

/** The routes with the pages that features have brought for them; a plain page stands in for the others. */
export const allRoutes: ReadonlyMap<string, Route> = new Map([
  ...featureRoutes,
  ...[...routeRecords].map(([name, record]) => [name, routeOf(name, record)] as const),
]);

function routeOf(name: string, { args = {}, takesBookingState, ...record }: RouteRecord): Route {
  return {
    load: () => import("./missing_page"),
    ...featureRoutes.get(name),
    ...record,
    name,
    prepare: async (given) => {
      const read = readArguments(args, given as Readonly<Record<string, unknown>>);
      if (read?.bookingStateDataProvider && takesBookingState)
        await takeBookingState(read.bookingStateDataProvider);
      return read;
    },
  };
}

async function takeBookingState(state: unknown): Promise<void> {
  const [{ BookingStateDataProvider }, { installBookingState }] = await Promise.all([
    import("#/booking/engine/booking_state"),
    import("#/booking/engine/current_booking"),
  ]);
  if (state instanceof BookingStateDataProvider) installBookingState(state);
}
