import { routes } from "../../toolkit/routes";

declare module "../../toolkit/routes" {
  interface RouteArguments {
    "/pre_launch": NoArguments;
    "/updater": NoArguments;
  }
}

export const rootRoutes = routes({
  "/pre_launch": { load: () => import("./pre_launch_page"), transition: "none" },
  "/updater": () => import("./updater_page"),
});
