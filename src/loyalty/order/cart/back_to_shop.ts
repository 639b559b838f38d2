import { appNavigator } from "#/toolkit/navigator";

/** Closes what lies above the shop. Whoever has come by a link, past its first page, sees that now. */
export function backToShop(shop: "/zqvoucher_new" | "/zqvoucher"): void {
  if (appNavigator.stack.pages.some(({ name }) => name === shop)) appNavigator.closeUntil(shop);
  else void appNavigator.openAbove("/home", shop);
}
