import { action, observable, observableRef } from "mobx";

interface Ends {
  /** Called when people go back from the first item. */
  readonly exit: () => void;
  /** Called when people go on from the last item. */
  readonly finish: () => void;
}

/** Walks through a list, one item at a time. */
export class StepSelectionController<Item> {
  @observableRef accessor #items: readonly Item[];
  /** The place of the current item. Nothing only as long as there are no items. */
  @observable accessor index: number | undefined;
  readonly #ends: Ends;

  /** Begins with the first item, unless another one is named. */
  constructor(items: readonly Item[], ends: Ends, first = 0) {
    this.#items = items;
    this.index = placeIn(items, first);
    this.#ends = ends;
  }

  get items(): readonly Item[] {
    return this.#items;
  }

  get current(): Item | undefined {
    return this.index === undefined ? undefined : this.#items[this.index];
  }

  /** Takes other items. The place among them stays, if there still is one. */
  @action replaceItems(items: readonly Item[]): void {
    this.#items = items;
    this.index = placeIn(items, this.index);
  }

  next(): void {
    if (this.index === undefined) return;
    if (this.index + 1 === this.#items.length) this.#ends.finish();
    else this.index += 1;
  }

  previous(): void {
    if (this.index) this.index -= 1;
    else this.#ends.exit();
  }
}

function placeIn(items: readonly unknown[], wanted = 0): number | undefined {
  if (!items.length) return undefined;
  return wanted in items ? wanted : 0;
}
