import { computed, observableRef, runInAction } from "mobx";
import { callAll } from "./call_all";
import type { PageObserver } from "./routes";
import { PageEntry, type StackEntry } from "./stack_entry";

export type Entries = readonly StackEntry[];

export const isPage = (entry: StackEntry): entry is PageEntry => entry instanceof PageEntry;

/** Pages, sheets and dialogs, each on top of the one opened before it. */
export class Stack {
  /** Everything to be drawn, from the bottom up: the entries, and what is on its way out. */
  @observableRef accessor drawn: Entries = [];
  readonly #observers = new Set<PageObserver>();
  readonly #gone: StackEntry[] = [];

  /** What lies on the stack, from the bottom up. */
  @computed get entries(): Entries {
    return this.drawn.filter(({ phase }) => phase === "arriving" || phase === "shown");
  }

  get pages(): readonly PageEntry[] {
    return this.entries.filter(isPage);
  }

  get top(): StackEntry | undefined {
    return this.entries.at(-1);
  }

  /** A page that has come to rest hides what lies below it; sheets and dialogs don't. */
  isHidden(entry: StackEntry): boolean {
    const above = this.drawn.slice(this.drawn.indexOf(entry) + 1);
    const covers = (other: StackEntry) => other.phase === "shown" || other.phase === "left behind";
    return entry.phase === "hidden" || above.some((other) => isPage(other) && covers(other));
  }

  /** Whether an entry lies on the stack with no page above it. */
  isUncovered(entry: StackEntry): boolean {
    const { entries } = this;
    return entries.includes(entry) && entries.lastIndexOf(entry) >= entries.findLastIndex(isPage);
  }

  observe(observer: PageObserver): () => void {
    this.#observers.add(observer);
    return () => this.#observers.delete(observer);
  }

  /** Calls a hook of all observers and of the page's own route. */
  tell(page: PageEntry, call: (observer: PageObserver) => void): void {
    callAll([...this.#observers, page.module.pageObserver ?? {}], call);
  }

  /** Puts a new entry above `kept`; everything else leaves. */
  add(entry: StackEntry, kept: Entries): void {
    entry.lower = kept.at(-1);
    if (isPage(entry)) this.tell(entry, (observer) => observer.onPageCalled?.(entry));
    try {
      entry.provide();
    } catch (error) {
      entry.scope.close();
      throw error;
    }
    this.#change(kept, entry);
  }

  /** Lets everything leave but `kept`. */
  keep(kept: Entries): void {
    if (kept.length < this.entries.length) this.#change(kept);
  }

  #change(kept: Entries, added?: StackEntry): void {
    const before = this.entries;
    const leaving = before.filter((entry) => !kept.includes(entry)).reverse();
    const [uppermost] = leaving;
    runInAction(() => {
      for (const entry of this.drawn) {
        const waits = leaving.includes(entry) || entry.phase === "left behind";
        if (waits) entry.phase = added ? "left behind" : "hidden";
      }
      if (added) this.drawn = [...this.drawn, added];
      else if (uppermost) uppermost.phase = "leaving";
      this.entries.forEach((entry, place, entries) => {
        entry.lower = entries[place - 1];
      });
    });
    for (const entry of leaving) {
      entry.opener.answer(undefined);
      const how = added ? "replaced" : "closed";
      if (isPage(entry)) this.tell(entry, (observer) => observer.onPageDisposed?.(entry, how));
    }
    this.#tellCovered(before);
  }

  /** Notes that an entry has come to the end of its movement in or out: what waited for that may go. */
  arrived(entry: StackEntry): void {
    const goes = (other: StackEntry) =>
      other === entry ? entry.phase === "leaving" : other.phase === "left behind" || other.phase === "hidden";
    const upToEntry = this.drawn.slice(0, this.drawn.indexOf(entry) + 1);
    const gone = upToEntry.filter(goes).reverse();
    this.#gone.push(...gone);
    const isNew = entry.phase === "arriving";
    runInAction(() => {
      if (isNew) entry.phase = "shown";
      this.drawn = this.drawn.filter((other) => !gone.includes(other));
    });
    if (isNew && isPage(entry)) this.tell(entry, (observer) => observer.onPageBuilt?.(entry));
  }

  /** Closes the entries that are no longer drawn. */
  closeGone(): void {
    for (const { scope } of this.#gone.splice(0)) scope.close();
  }

  #tellCovered(before: Entries): void {
    const wasCovered = coveredEntries(before);
    const covered = coveredEntries(this.entries);
    for (const entry of covered) {
      if (before.includes(entry) && !wasCovered.includes(entry)) {
        callAll(entry.scope.controllers, (ctrl) => ctrl.onCovered());
      }
    }
    for (const entry of this.entries) {
      if (!wasCovered.includes(entry) || covered.includes(entry)) continue;
      callAll(entry.scope.controllers, (ctrl) => ctrl.onShownAgain());
      if (isPage(entry)) this.tell(entry, (observer) => observer.onPageShownAgain?.(entry));
    }
  }
}

/** The entries below a page. */
function coveredEntries(entries: Entries): Entries {
  return entries.slice(0, Math.max(0, entries.findLastIndex(isPage)));
}
