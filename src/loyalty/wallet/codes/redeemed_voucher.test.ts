import { expect, test } from "vitest";
import { tillCodeOf } from "./redeemed_voucher";

const codes = (...pairs: [title: string, value: string][]) => ({
  codes: pairs.map(([title, value]) => ({ title, value })),
});

test.each([
  [codes(["PIN", "12"], ["VOUCHERCODE", "A1"], ["VOUCHERCODE", "A2"]), "A2", "A2", false],
  [codes(["BARCODE", "99"], ["PIN", "12"]), "99", "12", false],
  [codes(["BARCODE", "99"], ["PIN", "None"]), "99", undefined, false],
  [codes(["URL", "https://shop.example/x"]), "https://shop.example/x", undefined, true],
  [codes(["VOUCHERCODE", ""], ["CARDNUMBER", "7"]), "", undefined, false],
])("of %o a till reads %s, and people copy %s", (redemption, text, copied, isLink) => {
  const code = tillCodeOf(redemption, "None");
  expect([code.text, code.copied?.text, code.isLink]).toEqual([text, copied, isLink]);
});
