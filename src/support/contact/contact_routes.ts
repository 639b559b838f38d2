import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/contact_pelora": NoArguments;
  }
}

export const contactRoutes = routes({ "/contact_pelora": () => import("./contact_pelora_page") });
