import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/transaction": NoArguments;
  }
}

export const transactionRoutes = routes({
  "/transaction": { load: () => import("./transaction_hub_page"), needsMember: true },
});
