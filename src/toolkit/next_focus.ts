import { AT_WORK, CONTROLS, isDrawn, reacts, TYPED_INTO } from "./reacting_controls";

const HEADINGS = "h2, h3, h4, h5, h6";
/** The heading that people begin at. A page has others, too. */
const FIRST_HEADING = ":is(h2, h3)[tabindex='-1']";
const UNFOLDED = ":scope > [aria-expanded=true], :scope > :is(h2, h3, h4) > [aria-expanded=true]";
/** What stands in for something that is still on its way. */
const WAITING = "[inert], [aria-busy=true]";

/** The place where people have lost the focus. */
interface LostPlace {
  readonly last: HTMLElement | undefined;
  /** The elements around the last press, from the inside out. */
  readonly around: readonly Element[];
  /** The controls that there were before the press. */
  readonly controls: readonly HTMLElement[];
  /** What has been drawn since the press. */
  readonly news: Iterable<HTMLElement>;
}

/** Where the focus goes on: at what has come, else at the control beside the one that has gone. */
export function nextFocus({ last, controls, ...place }: LostPlace): HTMLElement | "on its way" | undefined {
  const around = place.around.filter(({ isConnected }) => isConnected);
  const news = [...place.news].filter(saysSomething).sort(byPlace);
  const first = firstOf(around, (part) => news.find((element) => part.contains(element)));
  if (first && isOnItsWay(first)) return "on its way";
  if (first) {
    const next = beginningOf(first);
    const gone = place.around.findLast(({ isConnected }) => !isConnected);
    const earlier = [...controls, ...(gone?.querySelectorAll(next.localName) ?? [])];
    const wasThere = earlier.some(isLike(next));
    return (wasThere && last && drawnAnew(last, controls, news)) || next;
  }
  // A control that is closed off stays so for as long as its work goes on.
  if (last?.isConnected && last.closest("[inert]")) return "on its way";
  const index = last ? controls.indexOf(last) : -1;
  const beside = [...controls.slice(index + 1), ...controls.slice(0, Math.max(0, index)).reverse()];
  return firstOf(around, (part) => beside.find((control) => isIn(part, control) && leadsOn(control)));
}

/**
 * Whether a control is in a part of a page. The buttons in a page's bar lead away from it, so they are beside nothing but each
 * other.
 */
function isIn(part: Element, control: Element): boolean {
  const bar = control.closest("header");
  return part.contains(control) && (!bar?.querySelector("h1") || bar.contains(part));
}

/**
 * Where people begin with something new: at the header of what has unfolded, at the name of a new tab, and else at the first
 * heading or control.
 */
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

const byPlace = (one: Node, other: Node): number =>
  one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1;
