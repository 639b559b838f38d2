import { vi } from "vitest";
import { appNavigator } from "#/toolkit/navigator";
import { desk } from "#standin/core/desk_client";
import { pointPayments } from "./calls/point_payments";

/** What a test leaves open would be asked about in the next one, and people would be told of it there. Its member is still signed in. */
export async function forgetPointPayments(): Promise<void> {
  const paid = { transactionStatus: "completed", paymentRefID: "PAY-1" };
  await desk.arrange({ path: "*/confirmation", body: { data: paid } });
  if (appNavigator.currentRouteName === "/webview") await leavePaymentPage();
  await pointPayments.settle();
  await pointPayments.noteRead(() => true);
}

async function leavePaymentPage(): Promise<void> {
  appNavigator.close();
  await vi.waitUntil(() => appNavigator.currentRouteName === "/points_services_confirmation_order", 10_000);
}
