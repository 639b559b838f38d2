import type { RouteFacts } from "#/toolkit/routes";

/** What the app knows of routes whose features have no page for them yet. Such a row moves to the page's own route. */
export type RouteRecords = Readonly<Record<string, RouteFacts>>;
