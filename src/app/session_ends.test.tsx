import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { profileRoutes } from "#/member/profile/profile_routes";
import { signIn, startAs } from "#/member/profile/testing";
import { logout } from "#/member/session/logout";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { arrivedAt, button } from "#/toolkit/testing";
import texts from "#standin/member/my_travellers.en_GB.json";
import session from "#standin/member/session.en_GB.json";
import { allRoutes } from "./routes/route_table";

/** A page that guests can look at, too. They only can't choose a market there. */
const PUBLIC = "/zqvoucher_market_selection_page";

const membersOnly = [...allRoutes.values()].filter(({ needsMember, name }) => needsMember && name !== PUBLIC);
const others = membersOnly.filter(({ name }) => !profileRoutes.some((route) => route.name === name));
const signInHere = button(session.alert_login);

async function openPage(route: string): Promise<void> {
  void appNavigator.open(route as RouteName, {});
  await arrivedAt("/home", route);
}

test("when the session ends, no page of a member stays for nobody: it closes, or people sign in and it goes on", async () => {
  await startAs("gold", others);
  for (const { name } of membersOnly) {
    await openPage(name);
    await logout();
    const isClosed = () => appNavigator.currentRouteName === "/home";
    await expect.poll(() => isClosed() || signInHere.elements().length === 1, { message: name }).toBe(true);
    await signIn("gold");
    if (isClosed()) continue;
    await expect.element(signInHere).not.toBeInTheDocument();
    appNavigator.closeUntil("/home");
    await arrivedAt("/home");
  }
});

const firstName = page.getByRole("textbox", { name: texts.my_travellers_first_name, exact: true });

test.each([
  ["gold", true],
  ["silver", false],
])("what people were typing when the session ended is there for them alone (%s)", async (next, isThere) => {
  await startAs("gold", others);
  await openPage("/my_travellers");
  await button(texts.my_travellers_add_traveller).last().click();
  await firstName.fill("Ada");
  await logout();
  await expect.element(signInHere).toBeVisible();
  await signIn(next);
  if (isThere) await expect.element(firstName).toHaveValue("Ada");
  else await expect.element(button(texts.my_travellers_add_traveller).last()).toBeVisible();
  expect(firstName.elements()).toHaveLength(isThere ? 1 : 0);
});
