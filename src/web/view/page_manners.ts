import { isListed } from "./bridge/who_may_call";

/** A tap counts for what follows it, also after a question to the page's server. */
const FOLLOWS = 5000;

/**
 * What a page may open, offer or ask by itself: one thing. Once that has ended, nothing more comes until people tap in the page, or
 * it would hold them captive. A stranger's page doesn't begin anew by leading on to another one.
 */
export class PageManners {
  #hadItsTurn = false;
  #tappedAt = Number.NEGATIVE_INFINITY;
  #isListed = false;

  noteTap(): void {
    this.#hadItsTurn = false;
    this.#tappedAt = performance.now();
  }

  noteDocument(address: string): void {
    this.#isListed = isListed(address);
    if (this.#isListed) this.#hadItsTurn = false;
  }

  /** Something of the page has been refused, or lies above it by now. */
  endTurn(): void {
    this.#hadItsTurn = true;
    this.#tappedAt = Number.NEGATIVE_INFINITY;
  }

  get hasTurn(): boolean {
    return !this.#hadItsTurn;
  }

  /** Payments of the airline's partners lead on to other apps by themselves. Of others, that takes a tap. */
  get mayOpenApps(): boolean {
    return this.hasTurn && (this.#isListed || performance.now() - this.#tappedAt < FOLLOWS);
  }
}
