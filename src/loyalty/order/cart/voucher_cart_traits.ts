import { trackPageView } from "#/analytics/tracking";
import { isApiErrorMap } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { createCatalogueOrder, getCatalogueItemDetail } from "#/loyalty/vouchers/calls/voucher_calls";
import type { VoucherProgramme } from "#/loyalty/vouchers/records/voucher_programme";
import { memberTierTag } from "#/loyalty/vouchers/rules/voucher_points";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { SessionManager } from "#/member/session/session_manager";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { backToShop } from "./back_to_shop";
import type { CartTraits, ThanksTraits } from "./cart_traits";

const CART = "/zqvoucher_cart_page";
const HOME = "/zqvoucher_new";

/** `programme` is what is known of the voucher `id` already. */
export const voucherCartTraits = (id: string, programme: VoucherProgramme | undefined): CartTraits => ({
  texts: {
    title: "zq_voucher_revamp_cart_title",
    points: "zq_voucher_revamp_available_points",
    quantity: "zq_voucher_revamp_quantity_label",
    total: "zq_voucher_revamp_total_point_required_label",
    agreement: "zq_voucher_revamp_tnc_label_top",
    terms: "zq_voucher_revamp_term_condition_label",
    confirm: "zq_voucher_revamp_confirm_label",
  },
  hasCheck: true,
  async loadTerms(signal) {
    if (programme?.id) return programme.termsAndConditions ?? "";
    const tierTag = memberTierTag(SessionManager.profile);
    const { data } = await getCatalogueItemDetail({ id, tierTag }, signal);
    return data.catalogueItem.termsAndConditions ?? "";
  },
  order: ({ quantity, total: value, currency }) =>
    createCatalogueOrder({ data: { orders: [{ id, quantity, price: { value, currency } }] } }),
  errorText: checkoutErrorText,
  openThanks({ total: total_price, categories }) {
    void appNavigator.replace("/zqvoucher_cart_success_page", { total_price, categories });
    trackPageView(CART, { siteSection: VOUCHER_SITE_SECTION });
  },
  track: {
    open: () => void trackPageView(CART, { siteSection: VOUCHER_SITE_SECTION }),
    confirm: () => trackVoucherTap("Voucher bundle confirm", CART),
    terms: () => trackVoucherTap("Terms & Conditions", CART),
  },
});

const knownCodes = ["5001", "5002", "5011", "5012", "5013"];

function checkoutErrorText(error: unknown): string {
  const { tag, code = "", message = "" } = isApiErrorMap(error) ? error : {};
  if (tag === "no_internet") return describeFailure(error).line;
  if (code && code !== "0")
    return translate(`zq_voucher_revamp_error_message_${knownCodes.includes(code) ? code : "general"}`);
  return message.replace(/ *\[0?\]$/, "") || translate("zq_voucher_revamp_redeem_error");
}

export const thanksTraits: ThanksTraits = {
  texts: {
    title: "zq_voucher_revamp_successful_redemption_title",
    thanks: "zq_voucher_revamp_thanks_for_shopping_label",
    description: "zq_voucher_revamp_thanks_for_shopping_desc",
    spent: "zq_voucher_revamp_total_point_redeemed_label",
    left: "zq_voucher_revamp_total_point_balance_label",
    wallet: "zq_voucher_revamp_view_my_voucher_label",
    shop: "zq_voucher_revamp_continue_shop_label",
  },
  openWallet(categories) {
    void appNavigator.openAbove(HOME, "/zqvoucher_my_page", { categories });
    trackVoucherTap("View my active voucher", CART);
  },
  openShop() {
    backToShop(HOME);
    trackVoucherTap("Continue shopping", CART);
  },
};
