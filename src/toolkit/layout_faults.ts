/** What people can't read or tap in all that is open, though it is to be seen. For tests. */
export function layoutFaults(): string[] {
  const seen = seenElements(document.body);
  const texts = seen.flatMap(({ childNodes }) =>
    [...childNodes].filter((node): node is Text => node instanceof Text && node.data.trim() !== ""),
  );
  return [
    ...texts.filter(isCut).map(({ data }) => `cut: ${data}`),
    ...texts.flatMap(brokenWords).map((word) => `broken: ${word}`),
    ...texts.filter(isUnseen).map(({ data }) => `unseen: ${data}`),
    ...seen
      .filter(isDeaf)
      .map((control) => `deaf: ${control.getAttribute("aria-label") ?? control.textContent}`),
    ...seen.filter(isWidePage).map(({ scrollWidth }) => `wide: ${scrollWidth} px`),
    ...seen
      .filter((page) => emptyEnd(page, seen) > 60)
      .map((page) => `empty end: ${emptyEnd(page, seen)} px`),
  ];
}

function seenElements(element: Element): Element[] {
  const { display, visibility, opacity, contentVisibility, clipPath } = getComputedStyle(element);
  const isHidden =
    display === "none" ||
    visibility === "hidden" ||
    opacity === "0" ||
    contentVisibility === "hidden" ||
    // Text in such a clip is only for screen readers.
    clipPath.startsWith("inset(50%") ||
    element.matches("[inert], [data-covered='true'], [data-phase='leaving']");
  return isHidden ? [] : [element, ...[...element.children].flatMap(seenElements)];
}

const ancestorsOf = (node: Node): Element[] =>
  node.parentElement ? [node.parentElement, ...ancestorsOf(node.parentElement)] : [];

const scrolls = (overflow: string): boolean => overflow === "auto" || overflow === "scroll";

function linesOf(text: Text, from = 0, to = text.length): DOMRect[] {
  const range = document.createRange();
  range.setStart(text, from);
  range.setEnd(text, to);
  return [...range.getClientRects()].filter(({ width }) => width > 0.5);
}

/** Whether a text ends at an edge, without dots, and nobody can scroll the rest into sight. */
function isCut(text: Text): boolean {
  const lines = linesOf(text);
  if (!lines.length) return false;
  const edge = {
    left: 0,
    right: innerWidth,
    top: Number.NEGATIVE_INFINITY,
    bottom: Number.POSITIVE_INFINITY,
  };
  let scrollsUpAndDown = false;
  for (const element of ancestorsOf(text)) {
    const { display, overflowX, overflowY, textOverflow, webkitLineClamp } = getComputedStyle(element);
    if (webkitLineClamp !== "none" || textOverflow === "ellipsis") return false;
    if (scrolls(overflowX) && element.scrollWidth > element.clientWidth) return false;
    scrollsUpAndDown ||= scrolls(overflowY);
    if (scrollsUpAndDown || display === "inline" || overflowX === "visible") continue;
    const { left, right, top, bottom } = element.getBoundingClientRect();
    edge.left = Math.max(edge.left, left);
    edge.right = Math.min(edge.right, right);
    edge.top = Math.max(edge.top, top);
    edge.bottom = Math.min(edge.bottom, bottom);
  }
  // Lines are higher than their letters.
  const letters = Number.parseFloat(getComputedStyle(text.parentElement as Element).fontSize) / 3;
  return lines.some(({ left, right, top, bottom }) => {
    const middle = (top + bottom) / 2;
    return (
      Math.max(edge.left - left, right - edge.right) > 1.5 ||
      Math.max(edge.top - middle, middle - edge.bottom) + letters > 1.5
    );
  });
}

/**
 * How many letters a word has to have for phones to part it with a hyphen. At a desk, a browser doesn't know where in most
 * languages.
 */
const LONG_WORD = 12;

/** The words on two lines that one line could hold. A soft hyphen parts a word well, and what programs write parts anywhere. */
function brokenWords(text: Text): string[] {
  if (text.parentElement?.closest("pre")) return [];
  const hasHyphens = getComputedStyle(text.parentElement as Element).hyphens === "auto";
  return [...text.data.matchAll(/[\p{L}\p{N}.,]{2,}/gu)]
    .filter(({ index, 0: word }) => {
      if (hasHyphens && word.replace(/\P{L}/gu, "").length >= LONG_WORD) return false;
      const lines = linesOf(text, index, index + word.length);
      if (isOneLine(lines) || lines.reduce((sum, { width }) => sum + width, 0) >= innerWidth * 0.7)
        return false;
      // The hyphen before a letter counts as part of it.
      return !isOneLine(
        [...word].flatMap((_, place) => linesOf(text, index + place, index + place + 1).slice(-1)),
      );
    })
    .map(([word]) => word);
}

const isOneLine = (lines: readonly DOMRect[]): boolean =>
  new Set(lines.map(({ top }) => Math.round(top))).size < 2;

const PICTURES = "img, svg, video, canvas";

/** Whether a text is nearly as dark or as light as the ground it stands on. */
function isUnseen(text: Text): boolean {
  const own = text.parentElement as Element;
  const [line] = linesOf(text);
  const pile = line ? document.elementsFromPoint(line.left + line.width / 2, line.top + line.height / 2) : [];
  const below = pile.includes(own) ? pile.slice(pile.indexOf(own)) : [];
  const ground = below.find(
    (each) =>
      each.matches(PICTURES) ||
      getComputedStyle(each).backgroundImage !== "none" ||
      !/^rgba\(.*, 0(\.\d+)?\)$/.test(getComputedStyle(each).backgroundColor),
  );
  return (
    ground !== undefined &&
    !ground.matches(PICTURES) &&
    getComputedStyle(ground).backgroundImage === "none" &&
    isAlike(getComputedStyle(ground).backgroundColor, getComputedStyle(own).color)
  );
}

function isAlike(...colours: readonly [string, string]): boolean {
  const [one = [], other = []] = colours.map((colour) =>
    colour
      .match(/[\d.]+/g)
      ?.slice(0, 3)
      .map(Number),
  );
  return one.every((share, place) => Math.abs(share - (other[place] ?? 0)) < 60);
}

/** Whether something else lies over a control, wherever people scroll. */
function isDeaf(control: Element): boolean {
  if (!control.matches("button, a[href], input, select, textarea") || control.matches(":disabled"))
    return false;
  if (control.closest("[aria-hidden='true']") || getComputedStyle(control).pointerEvents === "none")
    return false;
  if (reacts(control) || isBeside(control)) return false;
  const scrollers = ancestorsOf(control).filter(
    (each) => each.scrollHeight > each.clientHeight && scrolls(getComputedStyle(each).overflowY),
  );
  for (const scroller of scrollers) scroller.scrollTop = 0;
  if (reacts(control)) return false;
  control.scrollIntoView({ block: "center", inline: "center", behavior: "instant" });
  if (reacts(control)) return false;
  const [nearest] = scrollers;
  for (let top = 0; nearest && top < nearest.scrollHeight; top += 20) {
    nearest.scrollTop = top;
    if (reacts(control)) return false;
  }
  return true;
}

/** Whether a swipe brings a control, such as that of the next banner. */
function isBeside(control: Element): boolean {
  if (!getComputedStyle(control).touchAction.startsWith("pan-y")) return false;
  const frame = ancestorsOf(control).find((each) => getComputedStyle(each).overflowX !== "visible");
  const [around, own] = [frame, control].map((each) => each?.getBoundingClientRect());
  return Boolean(around && own && (own.right < around.left + 1 || own.left > around.right - 1));
}

/** Whether a tap in the middle of a control, or in that of its first line, is its own. */
function reacts(control: Element): boolean {
  const [box] = control.getClientRects();
  if (!box?.width || !box.height) return true;
  const hit = document.elementFromPoint((box.left + box.right) / 2, (box.top + box.bottom) / 2);
  // A button may have a larger picture for fingers.
  const isPicture = hit?.closest("button[aria-hidden='true']")?.parentElement?.contains(control);
  return control.contains(hit) || hit?.closest("label")?.control === control || Boolean(isPicture);
}

/** Whether an element moves sideways, too: the page itself, or what scrolls up and down in it, from edge to edge. */
function isWidePage(page: Element): boolean {
  // A pixel more is only rounded up.
  if (page.scrollWidth <= page.clientWidth + 1) return false;
  const isPageInside =
    scrolls(getComputedStyle(page).overflowY) &&
    page.scrollHeight > page.clientHeight &&
    page.getBoundingClientRect().width >= innerWidth;
  return page.matches("main") || isPageInside;
}

/**
 * How far people can scroll on below all that they see. What only screen readers find, and doesn't lie in a positioned element, stretches
 * the page around the one that scrolls.
 */
function emptyEnd(page: Element, seen: readonly Element[]): number {
  const canScroll = (each: Element) =>
    scrolls(getComputedStyle(each).overflowY) && each.scrollHeight > each.clientHeight + 1;
  if (!canScroll(page)) return 0;
  const inside = seen.filter((each) => each !== page && page.contains(each));
  const scrollers = inside.filter(canScroll);
  const ends = inside
    .filter((each) => !scrollers.some((scroller) => scroller !== each && scroller.contains(each)))
    .map((each) => each.getBoundingClientRect().bottom);
  const end = Math.max(...ends) - page.getBoundingClientRect().top + page.scrollTop;
  return Math.round(page.scrollHeight - end - Number.parseFloat(getComputedStyle(page).paddingBottom));
}
