import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";

/** For `useIdleFetch`: fetches the code of pages that people are likely to open next. */
export const nextPages =
  (...routes: readonly RouteName[]) =>
  (): Promise<unknown> =>
    Promise.all(routes.map((route) => appNavigator.fetchAhead(route)));
