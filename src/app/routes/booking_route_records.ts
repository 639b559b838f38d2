import type { RouteRecords } from "./route_record";

export const bookingRouteRecords = {} as const satisfies RouteRecords;
