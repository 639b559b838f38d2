const PAUSE = 15_000;

let settle: () => Promise<unknown> = async () => {};
let isWaiting = false;

/** What is done then: see `settleOrders`. */
export function settleWith(run: typeof settle): void {
  settle = run;
}

/** After the airline couldn't say how a payment has ended, or take an order back: it is asked again, whatever people do. */
export function settleLater(): void {
  if (isWaiting) return;
  isWaiting = true;
  setTimeout(() => {
    isWaiting = false;
    void settle();
  }, PAUSE);
}
