import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/app_feedback": NoArguments;
  }
}

export const feedbackRoutes = routes({ "/app_feedback": () => import("./app_feedback_page") });
