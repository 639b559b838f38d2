/** What may come between people and their check-in. */
interface BeforeCheckIn {
  /** Goes on to check-in at once where there is nothing to offer, or when people want to. */
  offerUpgrade?: (reference: string, lastName: string, goOn: () => Promise<void>) => Promise<void>;
}

export const beforeCheckIn: BeforeCheckIn = {};
