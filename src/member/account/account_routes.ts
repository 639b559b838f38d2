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
  "/account_settings": { load: () => import("./settings/account_settings_page"), needsMember: true },
  "/consents": { load: () => import("./consents/consents_page"), needsMember: true },
  "/invite_earn": {
    load: () => import("./invitations/invite_earn_page"),
    needsMember: true,
    tracking: { pageName: "Invite and Earn Screen", section: "invite and earn" },
  },
  "/spouse": { load: () => import("./companion/spouse_page"), needsMember: true },
});
