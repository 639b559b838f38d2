import { slot } from "../core/browsers";
import { voucherOf } from "./catalogue";
import { ownedSpecials } from "./sellable";

/** One copy of a voucher that a member owns. */
export interface OwnedCopy {
  readonly registryId: number;
  readonly voucher: string;
  readonly since: string;
  readonly expires?: string;
}

/** What the airline has given to a member, to be claimed. */
export interface Gift {
  readonly voucher: string;
  /** How many copies one claim brings. */
  readonly quantity?: number;
  /** Whether the claim is answered without saying which copies it brought. */
  readonly isSilent?: true;
}

const day = 24 * 60 * 60 * 1000;
export const daysFromNow = (days: number) => new Date(Date.now() + days * day).toISOString();

let lastRegistryId = 7000;

/** A copy that was used, or is too old. */
export interface PastCopy extends OwnedCopy {
  readonly status: "Used" | "Expired";
  readonly usedAt?: string;
  /** The code of the outlet. */
  readonly location?: string;
}

export const newCopy = (voucher: string): OwnedCopy => ({
  registryId: ++lastRegistryId,
  voucher,
  since: daysFromNow(0),
  expires: daysFromNow(90),
});

/** The codes that the till wants to see, by their kinds. */
export const codesOf = ({ registryId, voucher }: OwnedCopy): Readonly<Record<string, string>> =>
  voucherOf(voucher)?.codes ?? { VOUCHERCODE: `ZQ${registryId}-${voucher}` };

/** Vouchers for a wallet that takes long to scroll through. */
const manyMeals = Array.from({ length: 290 }, (_, place) => `EAT-${place + 11}`);

/** The copies that members own, by the members' ids. Whoever isn't in here has none. */
export const wallets = slot(
  () =>
    new Map<string, OwnedCopy[]>([
      [
        "gold",
        [...Array<string>(4).fill("LOUNGE-1"), "SHOP-1", "EAT-1", ...ownedSpecials.map(({ id }) => id)].map(
          newCopy,
        ),
      ],
      ["cases", [...ownedSpecials.map(({ id }) => id), ...manyMeals].map(newCopy)],
      ["blue", [{ ...newCopy("SHOP-1"), expires: undefined } as OwnedCopy]],
    ]),
);

export const gifts = slot(
  () =>
    new Map<string, Gift[]>([
      [
        "gold",
        [
          { voucher: "LOUNGE-1", quantity: 3 },
          { voucher: "BOAT-1" },
          { voucher: "EAT-1", quantity: 1, isSilent: true },
        ],
      ],
      ["silver", [{ voucher: "SPA-1", quantity: 1 }]],
    ]),
);

export const pastVouchers = slot(
  () =>
    new Map<string, PastCopy[]>([
      ["gold", [{ ...newCopy("EAT-4"), expires: daysFromNow(-3), status: "Expired" }]],
      ["cases", [{ ...newCopy("EAT-4"), expires: daysFromNow(-3), status: "Expired" }]],
      ["blue", [{ ...newCopy("EAT-1"), status: "Used", usedAt: daysFromNow(-2) }]],
    ]),
);
