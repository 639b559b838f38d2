import { expect, test } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { walletRoutes } from "#/loyalty/wallet/wallet_routes";
import { completeLogin } from "#/member/session/complete_login";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { shopRoutes } from "./shop_routes";

test("the airline learns once that people have opened the shop", async () => {
  await analyticsStep.run();
  const start = emptyPages("/start");
  await startAt("/start" as never, [...start, ...shopRoutes, ...walletRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  void appNavigator.open("/zqvoucher_new", {});
  await arrivedAt("/start", "/zqvoucher_new");
  await expect.poll(() => page.getByRole("article").elements().length).toBeGreaterThan(2);
  const seen = async () =>
    (await trackedEvents()).flatMap(({ page: name }) => (/voucher/.test(name) ? [name] : []));
  await expect.poll(seen).toEqual(["zq:app:zqvoucher:zqvoucher"]);
});
