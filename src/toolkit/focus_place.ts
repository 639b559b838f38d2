import { loadOnce } from "./load_once";
import { AT_WORK, CONTROLS, reacts, TYPED_INTO } from "./reacting_controls";
import { afterPicture } from "./use_first_picture";

type NextFocus = typeof import("./next_focus").nextFocus;

/** The code that finds the next control, which no start needs. */
const loadNext = loadOnce(() => import("./next_focus"));

/**
 * Where the focus is on a page, sheet or dialog. A button that people press may go, or react no longer. Then the focus goes on at
 * what has come since, else at the control beside it, so that a screen reader says what the press has done. The control beside it
 * alone wouldn't do: for a removed nominee, that hands in all others, and a busy button wouldn't get the focus back.
 */
export class FocusPlace {
  #frame: HTMLElement | null = null;
  #isInReach = false;
  /** The element that had the focus last. */
  last: HTMLElement | undefined;
  /** The elements around the last press, from the inside out, and the controls that there were. */
  #around: readonly Element[] = [];
  #rows: readonly (readonly Element[])[] = [];
  #controls: readonly HTMLElement[] = [];
  /** What has been drawn since the last press. */
  readonly #news = new Set<HTMLElement>();
  /** Whether something is on its way in the place of the pressed control. */
  #isWaiting = false;
  /** The layers above the entry, such as for loading. */
  readonly #layers: HTMLElement[] = [];
  #willLook = false;
  readonly #changes = new MutationObserver((changes) => this.#note(changes));

  /** Notes that the entry has come into reach, or that something lies above it. */
  reach(frame: HTMLElement, isInReach: boolean): void {
    this.#frame = frame;
    this.#isInReach = isInReach;
    if (!isInReach || frame.contains(document.activeElement)) return;
    // A sheet that loses the focus to a page looks at each of its buttons first. A calendar has hundreds.
    (document.activeElement as HTMLElement | null)?.blur();
    // This lays the page out before the focus goes in: Chromium complains of work inside one that was hidden.
    void frame.offsetWidth;
    this.#settle();
  }

  keep(focused: HTMLElement): void {
    const isPassing = focused.matches(AT_WORK) || (this.#isWaiting && focused === this.#frame);
    if (isPassing || !this.#frame?.contains(focused)) return;
    this.last = focused;
    this.#isWaiting = false;
  }

  /** Takes the focus from a field: whoever closes the keyboard doesn't want the field to open it again. */
  drop(field: HTMLElement): void {
    if (!this.#isInReach || !field.matches(TYPED_INTO) || field.closest("[inert]")) return;
    this.leave();
    this.last = this.#frame ?? undefined;
  }

  /** Notes a press. To be told before anything answers it. */
  press(pressed: Element): void {
    const frame = this.#frame;
    if (!frame?.contains(pressed)) return;
    this.#around = ancestorsIn(frame, pressed);
    this.#rows = this.#around.map(({ parentElement }) => [...(parentElement?.children ?? [])]);
    this.#controls = [...frame.querySelectorAll<HTMLElement>(CONTROLS)];
    this.#follow(frame);
  }

  #follow(frame: HTMLElement): void {
    this.#news.clear();
    this.#isWaiting = false;
    const attributeFilter = ["disabled", "hidden", "inert", "aria-busy"];
    this.#changes.observe(frame, { childList: true, subtree: true, attributeFilter });
  }

  /** Forgets the place: whoever scrolls on by hand isn't led back. */
  leave(): void {
    this.#changes.disconnect();
    this.#isWaiting = false;
  }

  /**
   * Leads the focus on for a page that knows what has come: to an element that says it, or nowhere yet if that is still on its
   * way. With a layer above, the focus follows once that has gone.
   */
  goOnAt(element: HTMLElement | undefined): void {
    const frame = this.#frame;
    if (!frame) return;
    this.last = element;
    if (!element) {
      this.#around = [frame];
      this.#controls = [];
      this.#follow(frame);
      this.#isWaiting = true;
      this.#lookSoon();
    } else if (this.#isInReach && !this.#layer) element.focus({ preventScroll: true });
  }

  /** Adds something, such as one more flight, beside a button that stays, and leads the focus to it. */
  goOnAtAdded(add: () => void): void {
    add();
    const [around, rows] = [this.#around, this.#rows];
    afterPicture(() => {
      loadNext().then(({ beginningOfAdded }) => {
        const added = beginningOfAdded({ around, rows });
        if (added && this.#isInReach) focusOn(added);
      }, reportError);
    });
  }

  /** Gives a layer the focus for as long as the entry would have it. Answers what ends that. */
  cover(layer: HTMLElement): () => void {
    this.#layers.push(layer);
    this.#lookSoon();
    return () => {
      this.#layers.splice(this.#layers.indexOf(layer), 1);
      this.#lookSoon();
    };
  }

  get #layer(): HTMLElement | undefined {
    return this.#layers.findLast(reacts);
  }

  #note(changes: readonly MutationRecord[]): void {
    for (const { target, addedNodes, attributeName } of changes) {
      const shown = attributeName === "hidden" && !(target as HTMLElement).hidden ? [target] : addedNodes;
      for (const node of shown) if (node instanceof HTMLElement) this.#news.add(node);
    }
    for (const element of this.#news) if (!element.isConnected) this.#news.delete(element);
    this.#lookSoon();
  }

  /**
   * Looks for the next place a moment later: pages that lead the focus themselves have done so by then, and nothing has to be
   * laid out before its time.
   */
  #lookSoon(): void {
    if (this.#willLook) return;
    this.#willLook = true;
    afterPicture(() => {
      this.#willLook = false;
      if (this.#isInReach && this.#isLost()) this.#settle();
    });
  }

  #isLost(): boolean {
    const { activeElement } = document;
    if (!activeElement || activeElement === document.body || !reacts(activeElement)) return true;
    const layer = this.#layer;
    return layer ? !layer.contains(activeElement) : this.#isWaiting && activeElement === this.#frame;
  }

  get #known(): HTMLElement | undefined {
    return this.#layer ?? (this.last && reacts(this.last) ? this.last : undefined);
  }

  #settle(): void {
    const known = this.#known;
    if (known || !this.#around.length) focusOn(known ?? this.#frame);
    else loadNext().then(({ nextFocus }) => this.#goOn(nextFocus), reportError);
  }

  #goOn(nextFocus: NextFocus): void {
    if (!this.#isInReach || !this.#isLost()) return;
    const { last } = this;
    const place = {
      last,
      around: this.#around,
      rows: this.#rows,
      controls: this.#controls,
      news: this.#news,
    };
    // The button may have ended its work meanwhile.
    const next = this.#known ?? nextFocus(place);
    if (next === "on its way") this.#isWaiting = true;
    else if (next) this.#isWaiting = false;
    focusOn(next instanceof HTMLElement ? next : this.#frame);
  }
}

function focusOn(element: HTMLElement | null): void {
  if (element && !element.matches(CONTROLS)) element.tabIndex = -1;
  element?.focus({ preventScroll: true });
}

function ancestorsIn(frame: Element, element: Element): Element[] {
  const parent = element.parentElement;
  return element === frame || !parent ? [element] : [element, ...ancestorsIn(frame, parent)];
}
