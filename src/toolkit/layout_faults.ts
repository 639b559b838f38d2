/** For tests: what people can't read or tap in all that is open, though it is to be seen. */
export function layoutFaults(): string[] {
  const seen = seenElements(document.body);
  const texts = seen.flatMap(({ childNodes }) =>
    [...childNodes].filter((node): node is Text => node instanceof Text && node.data.trim() !== ""),
  );
  return [
    ...texts.filter(isCut).map(({ data }) => `cut: ${data}`),
    ...texts.flatMap(brokenWords).map((word) => `broken: ${word}`),
    ...seen
      .filter(isDeaf)
      .map((control) => `deaf: ${control.getAttribute("aria-label") ?? control.textContent}`),
    ...seen.filter(isWidePage).map(({ scrollWidth }) => `wide: ${scrollWidth} px`),
  ];
}

function seenElements(element: Element): Element[] {
  const { display, visibility, opacity, contentVisibility, clipPath } = getComputedStyle(element);
  const isHidden =
    display === "none" ||
    visibility === "hidden" ||
    opacity === "0" ||
    contentVisibility === "hidden" ||
    // Only for screen readers.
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

/** Ends at an edge, without dots, and nobody can scroll the rest into sight. */
function isCut(text: Text): boolean {
  const lines = linesOf(text);
  if (!lines.length) return false;
  const edge = {
    left: 0,
    right: innerWidth,
    top: Number.NEGATIVE_INFINITY,
    bottom: Number.POSITIVE_INFINITY,
  };
  for (const element of ancestorsOf(text)) {
    const { display, overflowX, overflowY, webkitLineClamp } = getComputedStyle(element);
    if (webkitLineClamp !== "none") return false;
    if (scrolls(overflowX) && element.scrollWidth > element.clientWidth) return false;
    if (scrolls(overflowY)) break;
    if (display === "inline" || overflowX === "visible") continue;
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

/** Those on two lines that one could hold. */
function brokenWords(text: Text): string[] {
  return [...text.data.matchAll(/[\p{L}\p{N}.,]{2,}/gu)]
    .filter(({ index, 0: word }) => {
      const lines = linesOf(text, index, index + word.length);
      const width = lines.reduce((sum, line) => sum + line.width, 0);
      return new Set(lines.map(({ top }) => Math.round(top))).size > 1 && width < innerWidth * 0.7;
    })
    .map(([word]) => word);
}

/** A control that something else lies over, wherever people scroll. */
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

/** A swipe brings it, such as the next banner. */
function isBeside(control: Element): boolean {
  if (!getComputedStyle(control).touchAction.startsWith("pan-y")) return false;
  const frame = ancestorsOf(control).find((each) => getComputedStyle(each).overflowX !== "visible");
  const [around, own] = [frame, control].map((each) => each?.getBoundingClientRect());
  return Boolean(around && own && (own.right < around.left + 1 || own.left > around.right - 1));
}

/** Whether a tap in its middle, or in that of its first line, is its own. */
function reacts(control: Element): boolean {
  const [box] = control.getClientRects();
  if (!box?.width || !box.height) return true;
  const hit = document.elementFromPoint((box.left + box.right) / 2, (box.top + box.bottom) / 2);
  // A button may have a larger picture for fingers.
  const isPicture = hit?.closest("button[aria-hidden='true']")?.parentElement?.contains(control);
  return control.contains(hit) || hit?.closest("label")?.control === control || Boolean(isPicture);
}

/** It moves sideways, too: the page itself, or what scrolls up and down in it, from edge to edge. */
function isWidePage(page: Element): boolean {
  // A pixel more is only rounded up.
  if (page.scrollWidth <= page.clientWidth + 1) return false;
  const isPageInside =
    scrolls(getComputedStyle(page).overflowY) &&
    page.scrollHeight > page.clientHeight &&
    page.getBoundingClientRect().width >= innerWidth;
  return page.matches("main") || isPageInside;
}
