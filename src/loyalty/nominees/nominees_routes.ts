import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/nominee": NoArguments;
    "/friends_and_family_pool": NoArguments;
    /** `forPool` says whether the first nominee is to join the pool. */
    "/add_nominee": { forPool?: boolean };
    /** The membership number of the nominee who is to join. */
    "/add_to_pool_point": { peloraId?: string | undefined };
  }
}

export const nomineesRoutes = routes({
  "/nominee": { load: () => import("./nominees_page"), needsMember: true },
  "/friends_and_family_pool": { load: () => import("./friends_and_family_pool_page"), needsMember: true },
  "/add_nominee": {
    load: () => import("./add_nominee_page"),
    needsMember: true,
    args: { forPool: "flag?" },
  },
  "/add_to_pool_point": {
    load: () => import("./add_to_pool_point_page"),
    needsMember: true,
    args: { peloraId: "text?" },
    about: "peloraId",
  },
});
