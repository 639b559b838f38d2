import { isListed } from "./bridge/who_may_call";

/**
 * How long a tap in a stranger's page counts for what follows it, in milliseconds, also after a question to the page's server.
 */
const FOLLOWS = 5000;

/**
 * What a page may open, offer or ask by itself: one thing. Once that has ended, nothing more comes until people tap in the
 * page, or it would hold them captive. A stranger's page doesn't begin anew by leading on to another one.
 */
export class PageManners {
  #hadItsTurn = false;
  #tappedAt = Number.NEGATIVE_INFINITY;
  #isListed = false;
  /**
   * Whether people have tapped in a listed page that has led them to this one: to a wallet, for example, whose servers may take
   * long.
   */
  #isSentHere = false;

  noteTap(): void {
    this.#hadItsTurn = false;
    this.#tappedAt = performance.now();
  }

  noteDocument(address: string): void {
    const wasListed = this.#isListed;
    this.#isListed = isListed(address);
    if (this.#isListed) this.#hadItsTurn = false;
    if (wasListed) this.#isSentHere = !this.#isListed && this.hasOpenTap;
  }

  /** Ends the page's turn, since something of it has been refused, or lies above it by now. */
  endTurn(): void {
    this.#hadItsTurn = true;
    this.#isSentHere = false;
    this.#tappedAt = Number.NEGATIVE_INFINITY;
  }

  get hasTurn(): boolean {
    return !this.#hadItsTurn;
  }

  /** Whether people have tapped for something, and nothing has come of it yet. */
  get hasOpenTap(): boolean {
    return this.#tappedAt > 0;
  }

  /**
   * Whether the page may lead to other apps. Payments of the airline's partners do so by themselves; for others, that takes a
   * tap.
   */
  get mayOpenApps(): boolean {
    const isTappedFor = performance.now() - this.#tappedAt < FOLLOWS;
    return this.hasTurn && (this.#isListed || this.#isSentHere || isTappedFor);
  }
}
