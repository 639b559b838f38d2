import { applyLinkedLanguage, changeMenuCountry } from "#/pages/locale/menu_locale";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteAnswers } from "#/toolkit/routes";
import { confirmHome } from "./lead_home";

type Answers = { readonly [Name in keyof RouteAnswers]?: (answer: RouteAnswers[Name]) => Promise<unknown> };

const answers: Answers = {
  "/language_setting": (locale) => applyLinkedLanguage(locale, beginAnew),
  "/country_setting": async (country) => {
    await changeMenuCountry(country);
    beginAnew();
  },
  "/zqvoucher_search_page": (keyword) =>
    appNavigator.open("/zqvoucher_univ_search_page", { search_keyword: keyword }, { again: true }),
  "/zqvoucher_search_page_old": (keyword) =>
    appNavigator.open("/zqvoucher_list_old_page", { search_keyword: keyword }, { again: true }),
  "/zqvoucher_market_selection_page": (market) =>
    appNavigator.open("/zqvoucher_new", { market }, { again: true }),
};

/** Begins at the home page, as after a change in the side menu. People in the middle of a booking may stay there. */
const beginAnew = () => void confirmHome(() => void appNavigator.replaceAll("/home")).catch(reportError);

/** Does what the opener of a page would do with its answer. A link that has opened one waits for none. */
export async function takeLinkAnswer(route: string, answer: unknown): Promise<void> {
  const use = answers[route as keyof RouteAnswers] as ((answer: unknown) => Promise<unknown>) | undefined;
  if (answer !== undefined) await use?.(answer);
}
