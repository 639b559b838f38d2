import { startupRoutes } from "#/app/startup/startup_routes";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { loadOnce } from "#/toolkit/load_once";
import { joinRoutes } from "#/toolkit/routes";
import { preparedRoutes } from "./prepared_route";

/** The routes up to the home page: a start needs no others. */
export const firstRoutes = preparedRoutes(joinRoutes([startupRoutes, navigationRoutes]));

/**
 * Loads all routes, which become more with each feature. They come once people see their first page, or when somebody wants
 * one.
 */
export const loadAllRoutes = loadOnce(async () => (await import("./route_table")).allRoutes);
