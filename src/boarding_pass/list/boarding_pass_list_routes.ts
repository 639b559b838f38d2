import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/boarding_pass": NoArguments;
  }
}

export const boardingPassListRoutes = routes({
  "/boarding_pass": {
    load: () => import("./boarding_pass_page"),
    tracking: {
      pageName: "Boarding Pass Listing Screen",
      section: "boarding pass listing",
      subSection: "upcoming boarding pass list",
    },
  },
});
