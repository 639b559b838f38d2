import { vi } from "vitest";
import { appNavigator } from "#/toolkit/navigator";

/** Closes the payment page. Whoever leaves it open would be told in the next test how the payment has ended. */
export async function leavePaymentPage(): Promise<void> {
  if (appNavigator.currentRouteName !== "/webview") return;
  appNavigator.close();
  await vi.waitUntil(() => appNavigator.currentRouteName === "/points_services_confirmation_order");
}
