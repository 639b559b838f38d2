import { setTimeout as sleep } from "node:timers/promises";
import type { PurchasesTruth } from "#standin/loyalty/purchases_truth_service";
import type { Traveller } from "./traveller";

/** Looks whether a shop tells members how many points they have, on its first page. */
export async function findWrongBalance(
  me: Traveller,
  { points }: PurchasesTruth,
): Promise<readonly string[]> {
  await me.find("Shops");
  await sleep(1000);
  const balance = points.toLocaleString("en-GB");
  const { text } = await me.look();
  return text.includes(balance) ? [] : [`${balance} isn't in "${text.slice(0, 60)}"`];
}

/** A member's vouchers, which people order and use, and what has to hold of them in each shop. */
export class VoucherUse {
  before!: PurchasesTruth;
  /** How often they have confirmed that they want a voucher. */
  #ordered = 0;

  constructor(
    readonly me: Traveller,
    readonly member: string,
  ) {}

  async begin(): Promise<void> {
    this.before = await this.truth();
  }

  truth = () => this.me.truth<PurchasesTruth>(`purchases/${this.member}`);

  /** Opens a voucher on the first page of a shop, by its category or by a search. */
  async choose(): Promise<void> {
    const { me } = this;
    const name = me.pick(["Bookshop", "Florist", "Toy shop", "Kitchen shop"]);
    if (me.chance(0.3)) {
      await me.tap(/^Search/);
      await me.write(/^Search/, name);
      await me.page.keyboard.press("Enter");
      await sleep(1000);
    } else await me.tap("Shops");
    await me.tap(name);
  }

  /** Confirms the order of a cart. `prove` is for shops that ask who they are. */
  async confirmOrder(prove = async (): Promise<void> => {}): Promise<void> {
    this.#ordered++;
    await this.expectNews(
      /Your voucher is ready/,
      ({ spent }) => spent,
      async () => {
        await this.me.tap("Confirm");
        await prove();
      },
    );
  }

  /** Waits for words that tell of success. Whoever reads them has brought something about: what is counted has changed. */
  async expectNews(
    words: RegExp,
    count: (truth: PurchasesTruth) => number,
    act: () => Promise<void>,
  ): Promise<void> {
    const { me } = this;
    const [before, start] = [count(await this.truth()), Date.now()];
    await act();
    await sleep(1500);
    await me.look();
    if (me.hasRead(words, start) && count(await this.truth()) === before)
      await me.complain("no page says done of what isn't", `${words}`);
  }

  /** Answers the question whether they want to use the voucher now. */
  async confirmUse(): Promise<void> {
    await this.me.tap("Yes");
    await sleep(1500);
  }

  /** The orders and uses that have come through since they came. */
  async findDone(): Promise<{ readonly hasOrdered: boolean; readonly hasUsed: boolean }> {
    const { spent, used } = await this.truth();
    return { hasOrdered: spent > this.before.spent, hasUsed: used.length > this.before.used.length };
  }

  async findTooMany(): Promise<readonly string[]> {
    const { spent, used } = await this.truth();
    const [sold, gone] = [spent - this.before.spent, used.length - this.before.used.length];
    // Some tap "Yes" while they are about something else.
    const meant = this.me.trace.filter((line) => line.endsWith('taps "Yes"')).length;
    return [
      ...(sold > this.#ordered ? [`${sold} vouchers sold, ${this.#ordered} ordered`] : []),
      ...(gone > meant ? [`${gone} vouchers used, ${meant} meant`] : []),
    ];
  }

  /** Looks at the last vouchers that were used, in the wallet that is open. */
  async findLostCodes(): Promise<readonly string[]> {
    const { me } = this;
    const { used } = await this.truth();
    await me.tap("Past");
    await me.refresh();
    const lost: string[] = [];
    for (const [place, { name, codes }] of used.slice(0, 3).entries()) {
      await me.tap(name, { at: used.slice(0, place).filter((other) => other.name === name).length });
      await sleep(1500);
      const { text } = await me.look();
      if (!codes.some((code) => text.includes(code))) lost.push(`${name} without ${codes[0]}`);
      await me.goBack();
    }
    return lost;
  }
}
