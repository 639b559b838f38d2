import type { VoucherMarket } from "#/loyalty/vouchers/records/voucher_catalogue";
import { appNavigator } from "#/toolkit/navigator";

/** For those whom a link has led to the choice of a country. */
export async function showMarket(market: VoucherMarket): Promise<void> {
  await appNavigator.open("/zqvoucher_new", { market }, { again: true });
}
