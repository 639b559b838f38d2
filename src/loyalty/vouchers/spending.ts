import { reportFailure } from "#/core/http/api_error";
import { ask } from "#/design/base/panels/ask";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./open_outcome_built_in_texts";
import { announceWalletChange } from "./wallet_changes";

addBuiltInTexts(texts);

/** Tells people that nobody knows how it ended, and has balance and wallet read anew. */
export async function tellOpenOutcome(): Promise<void> {
  refreshProfile(getPeloraRemoteDataSource()).catch(reportFailure);
  announceWalletChange();
  const wantsWallet = await ask({
    icon: { name: "circle-exclamation", size: 48 },
    title: translate("voucher_outcome_open_title"),
    message: translate("voucher_outcome_open_desc"),
    yes: translate("voucher_outcome_open_wallet"),
    no: translate("alert_close_label"),
  });
  if (wantsWallet) openWallet();
}

/** People may have come from there. Else it is the one of the shop that they are in. */
function openWallet(): void {
  const isBelow = (wanted: RouteName) => appNavigator.stack.pages.some(({ name }) => name === wanted);
  const wallet = (["/zqvoucher_my_old_page", "/zqvoucher_my_page"] as const).find(isBelow);
  if (wallet) appNavigator.closeUntil(wallet);
  else void appNavigator.open(isBelow("/zqvoucher") ? "/zqvoucher_my_old_page" : "/zqvoucher_my_page");
}
