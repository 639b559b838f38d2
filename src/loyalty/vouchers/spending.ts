import { reportFailure } from "#/core/http/api_error";
import { ask } from "#/design/base/panels/ask";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./open_outcome_built_in_texts";
import { announceWalletChange, type WalletPlace } from "./wallet_changes";

addBuiltInTexts(texts);

/**
 * Tells people that nobody knows how something they did with vouchers has ended, and has balance and wallet read anew. `place`
 * is where they find out.
 */
export async function tellOpenOutcome(place: WalletPlace = {}): Promise<void> {
  refreshProfile(getPeloraRemoteDataSource()).catch(reportFailure);
  announceWalletChange("other", place);
  await leadToWallet("voucher_outcome_open", place);
}

/** Offers people the way to their wallet. `text` begins the keys of what they read first. */
export async function leadToWallet(text: string, place: WalletPlace): Promise<void> {
  const wantsWallet = await ask({
    icon: { name: "circle-exclamation", size: 48 },
    title: translate(`${text}_title`),
    message: translate(`${text}_desc`),
    yes: translate("voucher_outcome_open_wallet"),
    no: translate("alert_close_label"),
  });
  if (wantsWallet) openWallet(place);
}

/** Opens the wallet that people may have come from. Else it is the one of the shop that they are in. */
function openWallet({ categories, moveToPast }: WalletPlace): void {
  const isBelow = (wanted: RouteName) => appNavigator.stack.pages.some(({ name }) => name === wanted);
  const wallet = (["/zqvoucher_my_old_page", "/zqvoucher_my_page"] as const).find(isBelow);
  if (wallet) appNavigator.closeUntil(wallet);
  else {
    const route = isBelow("/zqvoucher") ? "/zqvoucher_my_old_page" : "/zqvoucher_my_page";
    void appNavigator.open(route, { categories, moveToPast });
  }
}
