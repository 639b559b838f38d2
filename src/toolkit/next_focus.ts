import { AT_WORK, CONTROLS, isDrawn, reacts, TYPED_INTO } from "./reacting_controls";

const HEADINGS = "h2, h3, h4, h5, h6";
/** The heading that people begin at. A page has others, too. */
const FIRST_HEADING = ":is(h2, h3)[tabindex='-1']";
const UNFOLDED = ":scope > [aria-expanded=true], :scope > :is(h2, h3, h4) > [aria-expanded=true]";
/** The items of a list, whatever draws it. */
const ITEMS = `:is(li, article, section, [class]):not(${CONTROLS})`;
/** What stands in for something that is still on its way. */
const WAITING = "[inert], [aria-busy=true]";

/** The place where people have lost the focus. */
interface LostPlace {
  readonly last: HTMLElement | undefined;
  /** The elements around the last press, from the inside out. */
  readonly around: readonly Element[];
  /** The elements that each of `around` stood among, itself included. */
  readonly rows: readonly (readonly Element[])[];
  /** The controls that there were before the press. */
  readonly controls: readonly HTMLElement[];
  /** What has been drawn since the press. */
  readonly news: Iterable<HTMLElement>;
}

/**
 * Where the focus goes on: at what has come, else at the control beside the one that has gone. When something goes from a list, only
 * what stands in its place has come instead, and the one before it follows if nothing does.
 */
export function nextFocus({ last, controls, ...place }: LostPlace): HTMLElement | "on its way" | undefined {
  const around = place.around.filter(({ isConnected }) => isConnected);
  const { before, after } = neighboursOf(place);
  const neighbour = after ?? before;
  const news = [...place.news]
    .filter(saysSomething)
    .filter((element) => (!before || precedes(before, element)) && (!after || precedes(element, after)))
    .sort(byPlace);
  const parts = neighbour ? around.slice(0, 1) : around;
  const first = firstOf(parts, (part) => news.find((element) => part.contains(element)));
  if (first && isOnItsWay(first)) return "on its way";
  if (first) {
    const next = beginningOf(first);
    const gone = place.around.findLast(({ isConnected }) => !isConnected);
    const earlier = [...controls, ...(gone?.querySelectorAll(next.localName) ?? [])];
    const wasThere = earlier.some(isLike(next));
    return (wasThere && last && drawnAnew(last, controls, news)) || next;
  }
  if (neighbour) return neighbour.closest("[inert]") ? "on its way" : beginningOf(neighbour);
  // A control that is closed off stays so for as long as its work goes on.
  if (last?.isConnected && last.closest("[inert]")) return "on its way";
  const index = last ? controls.indexOf(last) : -1;
  const beside = [...controls.slice(index + 1), ...controls.slice(0, Math.max(0, index)).reverse()];
  return firstOf(around, (part) => beside.find((control) => isIn(part, control) && leadsOn(control)));
}

/** The items before and after one that has gone from a list, if they are still there. */
function neighboursOf({ around, rows }: Pick<LostPlace, "around" | "rows">) {
  const place = around.findLastIndex(({ isConnected }) => !isConnected);
  const [gone, row] = [around[place], rows[place]];
  if (!gone || !row || !gone.matches(ITEMS)) return {};
  const isOther = (item: Element): item is HTMLElement =>
    isDrawn(item) && item.localName === gone.localName && item.className === gone.className;
  const at = row.indexOf(gone);
  return { before: row.slice(0, at).findLast(isOther), after: row.slice(at + 1).find(isOther) };
}

/** The place to go on at in what stands beside the pressed control since the press. */
export function beginningOfAdded({
  around,
  rows,
}: Pick<LostPlace, "around" | "rows">): HTMLElement | undefined {
  const added = firstOf(around, ({ parentElement }) =>
    [...(parentElement?.children ?? [])].find((each) => !rows.some((row) => row.includes(each))),
  );
  return added && beginningOf(added as HTMLElement);
}

/** Whether a control is in a part of a page. The buttons in a page's bar lead away from it, so they are beside nothing but each other. */
function isIn(part: Element, control: Element): boolean {
  const bar = control.closest("header");
  return part.contains(control) && (!bar?.querySelector("h1") || bar.contains(part));
}

/**
 * Where people begin with something new: at the header of what has unfolded, at the name of a new tab, and else at the first
 * heading or control.
 */
function beginningOf(news: HTMLElement): HTMLElement {
  const whole = news.closest<HTMLElement>("a, button");
  if (whole && reacts(whole)) return whole;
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

/**
 * The control that has been drawn anew, where only what was there before has come back. Of several like it, another one may be
 * about something else.
 */
function drawnAnew(
  last: HTMLElement,
  controls: readonly HTMLElement[],
  news: readonly HTMLElement[],
): HTMLElement | undefined {
  const drawn = news.flatMap((each) => [each, ...each.querySelectorAll<HTMLElement>(CONTROLS)]);
  const [same, ...others] = new Set(drawn.filter(isLike(last)));
  const isOnlyOne = !others.length && controls.filter(isLike(last)).length === 1;
  return isOnlyOne && same && leadsOn(same) ? same : undefined;
}

const isLike =
  (one: Element) =>
  (other: Element): boolean =>
    one.localName === other.localName &&
    one.textContent === other.textContent &&
    one.ariaLabel === other.ariaLabel;

/** The first answer that any of the items has. */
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

/** Whether something new is still on its way. It may have come without its pictures. */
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

/** Whether one node comes before another, and neither is in the other. */
const precedes = (one: Node, other: Node): boolean =>
  one.compareDocumentPosition(other) === Node.DOCUMENT_POSITION_FOLLOWING;

const byPlace = (one: Node, other: Node): number =>
  one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1;
