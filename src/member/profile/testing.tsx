import { expect, vi } from "vitest";
import { type Locator, page } from "vitest/browser";
import { loadFormDataConfig } from "#/core/config/sections";
import "#/design/base/tokens/style_kit";
import { completeLogin } from "#/member/session/complete_login";
import { SessionManager } from "#/member/session/session_manager";
import { appNavigator } from "#/toolkit/navigator";
import type { Route } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import account from "#standin/account/account.en_GB.json";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import refresh from "#standin/design/refresh.en_GB.json";
import general from "#standin/member/general.en_GB.json";
import travellers from "#standin/member/my_travellers.en_GB.json";
import personal from "#standin/member/personal_info.en_GB.json";
import preferences from "#standin/member/preferences.en_GB.json";
import session from "#standin/member/session.en_GB.json";
import { profileRoutes } from "./profile_routes";

/** A page that stands for the hosted ones, each with the answers that one can close with. */
const hosted: Route = {
  name: "/webview",
  load: async () => ({
    default: () => (
      <>
        <button type="button" onClick={() => appNavigator.close(true)}>
          Proven
        </button>
        <button type="button" onClick={() => appNavigator.close(false)}>
          Not proven
        </button>
      </>
    ),
  }),
};

/** For tests: signs in, and waits for the saved travellers, which come by themselves a little later. */
export async function signIn(member: string): Promise<void> {
  await completeLogin(await desk.memberTokens({ member }));
  await vi.waitFor(() => expect(SessionManager.savedTravellers.items).toBeDefined());
}

/** For tests: a run of the app in which this member has signed in. `more` are pages beside those of the member's details. */
export async function startAs(member: string, more: readonly Route[] = []): Promise<void> {
  setTranslations("app", {
    en_GB: {
      ...account,
      ...alerts,
      ...refresh,
      ...general,
      ...personal,
      ...travellers,
      ...preferences,
      ...session,
    },
  });
  await loadFormDataConfig();
  // The pages come before the sign-in, so that no page of the test before hears of it.
  await startAt("/home", [...emptyPages("/home"), hosted, ...profileRoutes, ...more]);
  await signIn(member);
  await desk.clearLog();
}

/** For tests: opens one of the pages of the member's details. */
export async function open(
  route: "/personal_information" | "/my_travellers" | "/travel_preferences",
): Promise<void> {
  void appNavigator.open(route, {});
  await arrivedAt("/home", route);
}

/** For tests: chooses from the sheet that a field opens. Long lists are searched first. */
export async function choose(field: Locator, option: string | RegExp, search?: string): Promise<void> {
  const sheet = page.getByRole("dialog");
  await field.click();
  await expect.element(sheet).toBeVisible();
  await vi.waitFor(() => expect(appNavigator.stack.drawn.every(({ phase }) => phase === "shown")).toBe(true));
  if (search) await sheet.getByRole("textbox").fill(search);
  await sheet.getByRole("button", { name: option, exact: true }).first().click();
  await expect.element(sheet).not.toBeInTheDocument();
}

/** For tests: the bodies of all calls with this method to an address that ends so, the newest first. */
export async function sentTo(end: string, method: string): Promise<readonly unknown[]> {
  const calls = await desk.log();
  return calls.filter((call) => call.method === method && call.path.endsWith(end)).map(({ body }) => body);
}
