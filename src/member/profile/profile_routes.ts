import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    /** `initialEdit` begins with the check that comes before changes. */
    "/personal_information": { initialEdit?: boolean };
    "/contact_information": NoArguments;
    "/delete_account": NoArguments;
    "/my_travellers": NoArguments;
    "/interests": NoArguments;
    "/travel_preferences": NoArguments;
  }
}

const preferencesPage = () => import("./preferences/member_preferences_page");

export const profileRoutes = routes({
  "/personal_information": {
    load: () => import("./personal/personal_info_page"),
    needsMember: true,
    args: { initialEdit: "flag?" },
    tracking: { pageName: "Personal Info Screen", section: "personal info" },
  },
  "/contact_information": {
    load: () => import("./contact/contact_information_page"),
    needsMember: true,
    tracking: { pageName: "Contact Info Screen", section: "contact info" },
  },
  "/delete_account": {
    load: () => import("./deletion/delete_account_page"),
    needsMember: true,
    tracking: { pageName: "Delete Account Screen", section: "delete account" },
  },
  "/my_travellers": { load: () => import("./travellers/my_travellers_page"), needsMember: true },
  "/interests": {
    load: preferencesPage,
    needsMember: true,
    tracking: { pageName: "Interests Screen", section: "interest" },
  },
  "/travel_preferences": {
    load: preferencesPage,
    needsMember: true,
    tracking: { pageName: "Travel Preferences Screen", section: "travel preferences" },
  },
});
