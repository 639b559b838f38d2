import type { ChosenCountry } from "#/core/store/chosen_country";
import { routes } from "#/toolkit/routes";

interface Picker {
  title?: string;
  is_language?: boolean;
}

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/first_launch": NoArguments;
    "/language_setting": Picker;
    "/country_setting": Picker;
  }
  interface RouteAnswers {
    /** The chosen locale, such as "en_GB". */
    "/language_setting": string;
    "/country_setting": ChosenCountry;
  }
}

export const localeRoutes = routes({
  "/first_launch": {
    load: () => import("./first_launch_page"),
    tracking: {
      pageName: "First Launch Language & Country Screen",
      section: "first launch language country selection",
    },
  },
  "/language_setting": {
    load: () => import("./language_setting_page"),
    args: { title: "text?", is_language: "flag?" },
    tracking: { pageName: "Settings Language Screen", section: "language selection" },
  },
  "/country_setting": {
    load: () => import("./country_setting_page"),
    args: { title: "text?", is_language: "flag?" },
    tracking: { pageName: "Settings Country Screen", section: "country selection" },
  },
});
