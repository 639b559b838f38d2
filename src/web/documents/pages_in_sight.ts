export interface PagesInSight {
  /** The page that people read, counted from 1. */
  readonly current: number;
  /** The pages on the screen and one screen around it. */
  readonly first: number;
  readonly last: number;
}

/** Looks where the pages lie that `scroller` moves. */
export function findPagesInSight(scroller: Element, pages: Iterable<Element>): PagesInSight {
  const { top, bottom, height } = scroller.getBoundingClientRect();
  const boxes = Array.from(pages, (page) => page.getBoundingClientRect());
  const readingLine = top + readingHeight(scroller);
  return {
    current: Math.max(1, boxes.findLastIndex((box) => box.top <= readingLine) + 1),
    first: Math.max(1, boxes.findIndex((box) => box.bottom > top - height) + 1),
    last: Math.max(1, boxes.findLastIndex((box) => box.top < bottom + height) + 1),
  };
}

/**
 * The height at which people read: in the middle of the screen, but at its upper and lower edge where the document begins and
 * ends.
 */
function readingHeight({ scrollTop, scrollHeight, clientHeight }: Element): number {
  const middle = clientHeight / 2;
  const left = scrollHeight - clientHeight - scrollTop;
  return scrollTop < middle ? scrollTop : Math.max(middle, clientHeight - left);
}
