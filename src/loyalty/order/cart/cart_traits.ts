/** What members are about to order, whichever shop it comes from. */
export interface CartLine {
  readonly id: string;
  readonly name: string;
  /** The voucher's description, which can be HTML. */
  readonly text: string;
  readonly picture: string;
  /** The price of one voucher, as people read it. */
  readonly price: string;
  readonly currency: string | undefined;
  /** The categories in which the voucher is found in the wallet. */
  readonly categories: readonly string[];
  readonly quantity: number;
  /** The price of all of them, in points. */
  readonly total: number;
}

/** In what the airline's voucher shops differ, for cart and thanks. The pages don't know in which shop they are. */
export interface CartTraits {
  /** The keys of the cart's texts. */
  readonly texts: {
    readonly title: string;
    readonly points: string;
    readonly quantity: string;
    readonly total: string;
    readonly agreement: string;
    readonly terms: string;
    readonly confirm: string;
  };
  /** Whether members prove who they are before the order goes out. */
  readonly hasCheck: boolean;
  loadTerms(signal: AbortSignal): Promise<string>;
  order(line: CartLine): Promise<unknown>;
  /** Why the service doesn't take an order. */
  errorText(error: unknown): string;
  /** Opens the thanks, which take the cart's place. */
  openThanks(line: CartLine): void;
  readonly track: {
    open?(): void;
    confirm(): void;
    terms(): void;
  };
}

export interface ThanksTraits {
  /** The keys of the texts that thank for an order. */
  readonly texts: {
    readonly title: string;
    readonly thanks: string;
    readonly description: string;
    readonly spent: string;
    readonly left: string;
    readonly wallet: string;
    readonly shop: string;
  };
  openWallet(categories: readonly string[]): void;
  openShop(): void;
}
