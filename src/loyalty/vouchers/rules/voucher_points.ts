import { formatGroupedNumber } from "#/core/number_texts";
import type { VoucherPrice } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { MemberProfile } from "#/member/session/member_profile";
import { pointsBalance } from "#/member/session/profile_readers";

const wholeNumber = (text: string | undefined): number | undefined =>
  text !== undefined && /^\d+$/.test(text) ? Number(text) : undefined;

/** The service may write 9,000 points as "9000", "9000.00" or "9,000". Nothing for a price that is none of these. */
export function pointsOf({ value = "" }: VoucherPrice = {}): number | undefined {
  const isAmount = /^(\d+|\d{1,3}(,\d{3})+)(\.\d+)?$/.test(value);
  return isAmount ? Math.ceil(Number(value.replaceAll(",", ""))) : undefined;
}

export const spendablePoints = (profile: MemberProfile): number | undefined =>
  wholeNumber(pointsBalance(profile));

/** Points as prices are written. */
export const pointsText = (points: number): string => formatGroupedNumber(0, points);

/** What the member has, written as prices are. Nothing for guests. */
export function balanceText(profile: MemberProfile): string | undefined {
  const points = spendablePoints(profile);
  return points === undefined ? pointsBalance(profile) : pointsText(points);
}

const tiers: Readonly<Record<string, string>> = {
  PLAT: "PLATINUM",
  GOLD: "GOLD",
  SILV: "SILVER",
  BLUE: "BLUE",
};

/** The member's tier, as vouchers call it: the complimentary one first. Empty for others. */
export const memberTierTag = ({ complementaryFfTier, ffTier }: MemberProfile): string =>
  tiers[(complementaryFfTier || ffTier || "").toUpperCase()] ?? "";
