import type { DocumentAddress } from "./web_view_page_side";

/** The history of one frame. Documents know only their neighbours of the same origin, so it is counted here. */
export class FrameHistory {
  readonly #keys: string[] = [];
  #index = -1;
  #isGoingBack = false;
  #strangers = 0;

  get index(): number {
    return this.#index;
  }

  /** The steps that the frame has added to the browser's own history, as far as they are certain. */
  get addedSteps(): number {
    return this.#strangers ? 0 : Math.max(this.#index, 0);
  }

  goBack(): void {
    this.#isGoingBack = true;
  }

  arrive({ key, change }: Omit<DocumentAddress, "url">): void {
    this.#isGoingBack = false;
    const known = this.#keys.indexOf(key);
    if (known >= 0) this.#index = known;
    else if (change === "replace" && this.#index >= 0) this.#keys[this.#index] = key;
    else this.#push(key);
  }

  /** Counts a document that reports nothing, such as somebody else's. */
  arriveUnknown(): void {
    if (this.#isGoingBack) this.#index--;
    else this.#push(`unknown ${++this.#strangers}`);
    this.#isGoingBack = false;
  }

  #push(key: string): void {
    this.#keys.splice(++this.#index, Number.POSITIVE_INFINITY, key);
  }
}
