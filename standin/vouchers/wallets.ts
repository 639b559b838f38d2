import { slot } from "../core/browsers";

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
  /** How many one claim brings. */
  readonly quantity?: number;
  /** Its claim is answered without saying which copies it brought. */
  readonly isSilent?: true;
}

const day = 24 * 60 * 60 * 1000;
const daysFromNow = (days: number) => new Date(Date.now() + days * day).toISOString();

let lastRegistryId = 7000;

export const newCopy = (voucher: string): OwnedCopy => ({
  registryId: ++lastRegistryId,
  voucher,
  since: daysFromNow(0),
  expires: daysFromNow(90),
});

/** By the ids of members. Whoever isn't in here has none. */
export const wallets = slot(
  () =>
    new Map<string, OwnedCopy[]>([
      ["gold", ["LOUNGE-1", "LOUNGE-1", "SHOP-1", "EAT-1", "EAT-2", "EAT-3"].map(newCopy)],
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
