import type { MyVoucherV1Item } from "#/loyalty/vouchers/records/earlier_vouchers";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** The parts of a redeemed voucher's page. */
export const ZQVoucherRedeemedSection = enumeration(
  "ZQVoucherRedeemedSection",
  "voucherCode",
  "cardNumber",
  "pinNumber",
  "redemptionURL",
  "referenceNumber",
);
export type ZQVoucherRedeemedSection = ValueOf<typeof ZQVoucherRedeemedSection>;

const sectionsByType: Readonly<Record<number, readonly ZQVoucherRedeemedSection[]>> = {
  1: ["voucherCode"],
  2: ["voucherCode"],
  4: ["redemptionURL"],
  5: ["voucherCode", "referenceNumber"],
  6: ["cardNumber", "pinNumber"],
};

const values: Readonly<Record<ZQVoucherRedeemedSection, keyof MyVoucherV1Item>> = {
  voucherCode: "voucherCode",
  cardNumber: "voucherCode",
  pinNumber: "pinCode",
  redemptionURL: "redemptionURL",
  referenceNumber: "referenceNumber",
};

export interface VoucherSection {
  readonly section: ZQVoucherRedeemedSection;
  readonly value: string;
}

/** What a voucher of this type has to show. An expired one has nothing. */
export function buildSections(voucher: MyVoucherV1Item): readonly VoucherSection[] {
  if (voucher.voucherStatus === "Expired") return [];
  const sections = sectionsByType[voucher.type ?? 0] ?? ["cardNumber", "pinNumber", "redemptionURL"];
  return sections.flatMap((section) => {
    const value = String(voucher[values[section]] ?? "");
    return value ? [{ section, value }] : [];
  });
}
