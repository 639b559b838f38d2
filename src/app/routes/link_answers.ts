import { applyLinkedCountry, applyLinkedLanguage } from "#/pages/locale/menu_locale";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteAnswers } from "#/toolkit/routes";

type Answers = { readonly [Name in keyof RouteAnswers]?: (answer: RouteAnswers[Name]) => Promise<unknown> };

const answers: Answers = {
  "/language_setting": applyLinkedLanguage,
  "/country_setting": applyLinkedCountry,
  "/zqvoucher_search_page": (keyword) =>
    appNavigator.open("/zqvoucher_univ_search_page", { search_keyword: keyword }, { again: true }),
  "/zqvoucher_search_page_old": (keyword) =>
    appNavigator.open("/zqvoucher_list_old_page", { search_keyword: keyword }, { again: true }),
  "/zqvoucher_market_selection_page": (market) =>
    appNavigator.open("/zqvoucher_new", { market }, { again: true }),
};

/** Does what the opener of a page would do with its answer. A link that has opened one waits for none. */
export async function takeLinkAnswer(route: string, answer: unknown): Promise<void> {
  const use = answers[route as keyof RouteAnswers] as ((answer: unknown) => Promise<unknown>) | undefined;
  if (answer !== undefined) await use?.(answer);
}
