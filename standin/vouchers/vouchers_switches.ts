import { switches } from "../core/switches";

export const voucherSwitches = switches("Vouchers", {
  newVoucherShop: { label: "Everybody has the new shop", initial: true },
  failingVouchers: { label: 'The category "For testers" has vouchers that fail', initial: false },
});
