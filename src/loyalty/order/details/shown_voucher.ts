/** What is shown of a voucher, whoever's it is and whichever shop sells it. */
export interface ShownVoucher {
  readonly image?: string | undefined;
  readonly name?: string | undefined;
  readonly description?: string | undefined;
  readonly price?: string | undefined;
  readonly redeemed?: { readonly count: number; readonly limit: number } | undefined;
  readonly expiryDate?: string | undefined;
  readonly findOutMore?: string | undefined;
  readonly howToUse?: string | undefined;
  readonly terms?: string | undefined;
}
