import type { RouteRecords } from "./route_record";

export const checkInRouteRecords = {} as const satisfies RouteRecords;
