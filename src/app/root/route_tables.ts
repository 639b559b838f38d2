import { joinRoutes, type Route } from "../../toolkit/routes";

type RoutesFile = Readonly<Record<string, readonly Route[]>>;

const files = import.meta.glob<RoutesFile>("/src/**/*_routes.ts", { eager: true });

/** The routes of all features, from the tables that their `*_routes.ts` files export. */
export const allRoutes = joinRoutes(Object.values(files).flatMap((file) => Object.values(file)));
