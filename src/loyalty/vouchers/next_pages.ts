import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";

/** Fetches the code of pages that people are likely to open next. To be handed to `useIdleFetch`. */
export const nextPages =
  (...routes: readonly RouteName[]) =>
  (): Promise<unknown> =>
    Promise.all(routes.map((route) => appNavigator.fetchAhead(route)));
