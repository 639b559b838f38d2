import { afterPicture } from "./use_first_picture";

/** What keys and screen readers stop at. */
const CONTROLS = "a[href], button, input, select, textarea, summary, [tabindex='0']";
/** A phone would open its keyboard for them. */
const TYPED_INTO = "textarea, input:not([readonly], [type=checkbox], [type=radio], [type=range])";
const HEADINGS = "h2, h3, h4, h5, h6";
/** A page has more than one, and people begin at this. */
const FIRST_HEADING = ":is(h2, h3)[tabindex='-1']";
const UNFOLDED = ":scope > [aria-expanded=true], :scope > :is(h2, h3, h4) > [aria-expanded=true]";
/** Stands in for what is still on its way. */
const WAITING = "[inert], [aria-busy=true]";
/** Says that the work of a control goes on, in its place. The focus goes back from there. */
const AT_WORK = "[role=status], [role=progressbar]";

/**
 * Where the focus is on a page, sheet or dialog. A button that people press may go, or react no longer. Then the focus goes on at
 * what has come since, else at the control beside it, so that a screen reader says what the press has done.
 */
export class FocusPlace {
  #frame: HTMLElement | null = null;
  #isInReach = false;
  /** What had the focus last. */
  last: HTMLElement | undefined;
  /** What the last press was in, from the inside out, and which controls there were. */
  #around: readonly Element[] = [];
  #controls: readonly HTMLElement[] = [];
  /** Drawn since. */
  readonly #news = new Set<HTMLElement>();
  /** What comes instead of the pressed control is on its way. */
  #isWaiting = false;
  /** Those that lie above the entry, such as for loading. */
  readonly #layers: HTMLElement[] = [];
  #willLook = false;
  readonly #changes = new MutationObserver((changes) => this.#note(changes));

  /** The entry has come into reach, or something lies above it. */
  reach(frame: HTMLElement, isInReach: boolean): void {
    this.#frame = frame;
    this.#isInReach = isInReach;
    if (!isInReach || frame.contains(document.activeElement)) return;
    // A sheet that loses the focus to a page looks at each of its buttons first. A calendar has hundreds.
    (document.activeElement as HTMLElement | null)?.blur();
    // Lays the page out before the focus goes in: Chromium complains of work inside one that was hidden.
    void frame.offsetWidth;
    this.#settle();
  }

  keep(focused: HTMLElement): void {
    const isPassing = focused.matches(AT_WORK) || (this.#isWaiting && focused === this.#frame);
    if (isPassing || !this.#frame?.contains(focused)) return;
    this.last = focused;
    this.#isWaiting = false;
  }

  /** Who closes the keyboard doesn't want the field to open it again. */
  drop(field: HTMLElement): void {
    if (!this.#isInReach || !field.matches(TYPED_INTO) || field.closest("[inert]")) return;
    this.leave();
    this.last = this.#frame ?? undefined;
  }

  /** To be told before anything answers the press. */
  press(pressed: Element): void {
    const frame = this.#frame;
    if (!frame?.contains(pressed)) return;
    this.#around = ancestorsIn(frame, pressed);
    this.#controls = [...frame.querySelectorAll<HTMLElement>(CONTROLS)];
    this.#follow(frame);
  }

  #follow(frame: HTMLElement): void {
    this.#news.clear();
    this.#isWaiting = false;
    const attributeFilter = ["disabled", "hidden", "inert", "aria-busy"];
    this.#changes.observe(frame, { childList: true, subtree: true, attributeFilter });
  }

  /** Whoever scrolls on by hand isn't led back. */
  leave(): void {
    this.#changes.disconnect();
    this.#isWaiting = false;
  }

  /**
   * For a page that knows what has come: an element that says it, or nothing yet if that is still on its way. With a layer above,
   * the focus follows once that has gone.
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

  /** The layer has the focus for as long as the entry would have it. Answers what ends that. */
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

  /** Pages that lead the focus themselves have done so by then, and nothing has to be laid out before its time. */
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

  #settle(): void {
    const next = this.#layer ?? this.#next() ?? this.#frame;
    if (next && !next.matches(CONTROLS)) next.tabIndex = -1;
    next?.focus({ preventScroll: true });
  }

  #next(): HTMLElement | undefined {
    const last = this.last;
    if (last && reacts(last)) return last;
    const around = this.#around.filter(({ isConnected }) => isConnected);
    const news = [...this.#news].filter(saysSomething).sort(byPlace);
    const first = firstOf(around, (part) => news.find((element) => part.contains(element)));
    if (first) {
      this.#isWaiting = isOnItsWay(first);
      return this.#isWaiting ? undefined : beginningOf(first);
    }
    // Closed off for as long as its work goes on.
    this.#isWaiting ||= Boolean(last?.isConnected && last.closest("[inert]"));
    if (this.#isWaiting) return undefined;
    const place = last ? this.#controls.indexOf(last) : -1;
    const after = this.#controls.slice(place + 1);
    const before = this.#controls.slice(0, Math.max(0, place)).reverse();
    return firstOf(around, (part) =>
      [...after, ...before].find((control) => part.contains(control) && leadsOn(control)),
    );
  }
}

/** What has unfolded is said by its header, a new tab by its name, and all else by its first heading or control. */
function beginningOf(news: HTMLElement): HTMLElement {
  const header = news.parentElement?.querySelector<HTMLElement>(UNFOLDED);
  if (header) return header;
  const panel = news.closest<HTMLElement>("[role=tabpanel]");
  if (panel?.childElementCount === 1 && news.parentElement === panel) return panel;
  const heading = [FIRST_HEADING, HEADINGS]
    .flatMap((headings) =>
      [news, ...news.querySelectorAll<HTMLElement>(headings)].filter((each) => each.matches(headings)),
    )
    .find(reacts);
  if (heading) return heading.closest<HTMLElement>("a, button") ?? heading;
  return [news, ...news.querySelectorAll<HTMLElement>(CONTROLS)].find(leadsOn) ?? news;
}

function ancestorsIn(frame: Element, element: Element): Element[] {
  const parent = element.parentElement;
  return element === frame || !parent ? [element] : [element, ...ancestorsIn(frame, parent)];
}

/** The first answer that any of them has. */
function firstOf<Item, Answer>(
  items: readonly Item[],
  ask: (item: Item) => Answer | undefined,
): Answer | undefined {
  for (const item of items) {
    const answer = ask(item);
    if (answer !== undefined) return answer;
  }
  return undefined;
}

const isDrawn = (element: Element): boolean => element.getClientRects().length > 0;

const reacts = (element: Element): boolean =>
  element.isConnected && !element.matches(":disabled") && !element.closest("[inert]") && isDrawn(element);

/** It may have come without its pictures. */
const isOnItsWay = (news: Element): boolean =>
  news.closest(WAITING) !== null ||
  (news.querySelector(WAITING) !== null &&
    ![...news.querySelectorAll(`${CONTROLS}, ${HEADINGS}`)].some(reacts));

const leadsOn = (control: HTMLElement): boolean =>
  control.matches(CONTROLS) && !control.matches(TYPED_INTO) && reacts(control);

const saysSomething = (element: HTMLElement): boolean =>
  isDrawn(element) &&
  !element.parentElement?.closest("[inert]") &&
  (Boolean(element.textContent?.trim()) ||
    element.matches(`${WAITING}, ${AT_WORK}`) ||
    element.querySelector(`${CONTROLS}, ${WAITING}`) !== null);

const byPlace = (one: Node, other: Node): number =>
  one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1;
