import type { UsedVoucher, UsedVoucherRedemption, VoucherCode } from "#/loyalty/vouchers/records/voucher_use";

/** What a till can read or take. */
export interface TillCode {
  readonly text: string;
  /** Whether the code is a link, which takes no barcode. */
  readonly isLink: boolean;
  /** What people copy, and how it is called. */
  readonly copied?: { readonly text: string; readonly key: string };
}

const filled = (codes: readonly VoucherCode[] = []) => codes.filter(({ value }) => value);

/** The code of one kind. Of several, the last one counts. */
const codeOf = ({ codes }: UsedVoucherRedemption, kind: string): string =>
  filled(codes).findLast(({ title }) => title === kind)?.value ?? "";

export const linkOf = (redemption: UsedVoucherRedemption): string => codeOf(redemption, "URL");

/** The code for the till. `notApplicable` is how the service calls a PIN that there isn't. */
export function tillCodeOf(redemption: UsedVoucherRedemption, notApplicable: string): TillCode {
  const [code, barcode, pin, link] = ["VOUCHERCODE", "BARCODE", "PIN", "URL"].map((kind) =>
    codeOf(redemption, kind),
  ) as [string, string, string, string];
  const text = code || barcode || pin || link;
  const isLink = text !== "" && text === link && !code && !barcode && !pin;
  if (code) return { text, isLink, copied: { text: code, key: "zq_voucher_revamp_voucher_code_label" } };
  if (pin && pin !== notApplicable)
    return { text, isLink, copied: { text: pin, key: "zq_voucher_revamp_pin_number_label" } };
  return { text, isLink };
}

/** The picture for small places, or the first one, or that of the list. */
export const thumbnailOf = ({ images = [] }: UsedVoucher, ofList = ""): string =>
  images.findLast(({ imageType }) => imageType === "THUMBNAIL_MOBILE")?.imageLocation ||
  images[0]?.imageLocation ||
  ofList;

export const termsOf = ({ textFields = [] }: UsedVoucher): string | undefined =>
  textFields.findLast(({ name }) => name === "TERMS_CONDITION")?.value;
