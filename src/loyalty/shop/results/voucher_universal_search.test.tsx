import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { shopRoutes } from "#/loyalty/shop/shop_routes";
import { walletRoutes } from "#/loyalty/wallet/wallet_routes";
import { completeLogin } from "#/member/session/complete_login";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { setLocale, setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/vouchers/vouchers.en_GB.json";

const SEARCH = "/zqvoucher_univ_search_page";

async function search(keyword: string): Promise<void> {
  setTranslations("app", { en_GB: texts });
  await startAt("/start", [...emptyPages("/start"), ...shopRoutes]);
  void appNavigator.open(SEARCH, { search_keyword: keyword });
  await arrivedAt("/start", SEARCH);
}

test.each([
  ["cruise", "Harbour cruise"],
  ["weekend", "Weekend bundle"],
  ["old town cafe", "Old Town coffee"],
])("a guest's search for %j finds what the shop shows", async (keyword, found) => {
  await search(keyword);
  await expect.element(page.getByText(found, { exact: true })).toBeVisible();
});

test("a search without a result doesn't say that the shop is empty", async () => {
  await search("submarine");
  await expect.element(page.getByText("Nothing matches your search")).toBeVisible();
});

test("a voucher that was used from what a search has found isn't offered again", async () => {
  setLocale("en_GB");
  setTranslations("app", { en_GB: texts });
  const start = emptyPages("/start");
  await startAt("/start" as never, [...start, ...shopRoutes, ...walletRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  void appNavigator.open(SEARCH, { search_keyword: "bakery" });
  await arrivedAt("/start", SEARCH);
  const use = page.getByRole("button", { name: `${texts.zq_voucher_revamp_use_now_label}: Bakery` });
  await use.click();
  await page.getByRole("dialog").getByRole("button").last().click();
  await arrivedAt("/start", SEARCH, "/zqvoucher_redeem_page_new");
  appNavigator.back();
  await arrivedAt("/start", SEARCH);
  await expect.poll(() => use.elements()).toEqual([]);
});
