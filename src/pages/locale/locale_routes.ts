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
    /** A locale such as "en_GB". */
    "/language_setting": string;
    "/country_setting": ChosenCountry;
  }
}

export const localeRoutes = routes({
  "/first_launch": () => import("./first_launch_page"),
  "/language_setting": () => import("./language_setting_page"),
  "/country_setting": () => import("./country_setting_page"),
});
