import type { Call } from "../core/call";
import { voucherSwitches } from "./vouchers_switches";

/** Which of the two shops people get. */
export default (call: Call) => {
  const { newVoucherShop } = call.memory(voucherSwitches);
  const all = { featureIds: newVoucherShop ? ["zq_voucher_new"] : [] };
  return {
    features: { zq_voucher_new: { label: "zq_voucher_revamp_title" } },
    template: { guest: all, login: all, blue: all, silver: all, gold: all, platinum: all },
  };
};
