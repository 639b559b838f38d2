/** What members are about to order, whichever shop it comes from. */
export interface CartLine {
  readonly id: string;
  readonly name: string;
  /** Can be HTML. */
  readonly text: string;
  readonly picture: string;
  /** Of one, as people read it. */
  readonly price: string;
  readonly currency: string | undefined;
  /** In which it is found in the wallet. */
  readonly categories: readonly string[];
  readonly quantity: number;
  /** In points, for all of them. */
  readonly total: number;
}

/** In what the airline's voucher shops differ, for cart and thanks. The pages don't know in which shop they are. */
export interface CartTraits {
  /** Keys of texts. */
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
  /** Takes the cart's place. */
  openThanks(line: CartLine): void;
  readonly track: {
    open?(): void;
    confirm(): void;
    terms(): void;
  };
}

export interface ThanksTraits {
  /** Keys of texts. */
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
