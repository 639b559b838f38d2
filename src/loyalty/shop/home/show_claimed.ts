import { ask } from "#/design/base/panels/ask";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";

export const showClaimed = (quantity: number): Promise<unknown> =>
  ask({
    icon: { name: "circle_check_green", size: 50, label: ownText`Claim Success` },
    title: translate("zq_voucher_revamp_you_have_successfully_label", { quantity: String(quantity) }),
    message: translate("zq_voucher_revamp_tap_to_use_now_label"),
    yes: translate("alert_ok"),
  });
