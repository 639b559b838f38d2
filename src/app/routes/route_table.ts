import { joinRoutes, type Route } from "#/toolkit/routes";
import { preparedRoutes } from "./prepared_route";

type RoutesFile = Readonly<Record<string, readonly Route[]>>;

const files = import.meta.glob<RoutesFile>("/src/**/*_routes.ts", { eager: true });

/** All routes that links, messages and reports know. */
export const allRoutes: ReadonlyMap<string, Route> = preparedRoutes(
  joinRoutes(Object.values(files).flatMap((file) => Object.values(file))),
);

/** Whether a link may open the page of that name. Nothing for a name that no page has. */
export function opensByLink(name: string): boolean | undefined {
  const route = allRoutes.get(name);
  return route && route.opensByLink !== false;
}
