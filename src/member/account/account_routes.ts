import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/account_settings": NoArguments;
    "/consents": NoArguments;
    "/invite_earn": NoArguments;
    "/spouse": NoArguments;
  }
}

export const accountRoutes = routes({
  "/account_settings": () => import("./settings/account_settings_page"),
  "/consents": () => import("./consents/consents_page"),
  "/invite_earn": {
    load: () => import("./invitations/invite_earn_page"),
    tracking: { pageName: "Invite and Earn Screen", section: "invite and earn" },
  },
  "/spouse": () => import("./companion/spouse_page"),
});
