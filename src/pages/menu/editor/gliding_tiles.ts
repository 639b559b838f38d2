import { flushSync } from "react-dom";

/** How long a tile glides, in milliseconds. */
const GLIDE = 500;

export interface Place {
  readonly x: number;
  readonly y: number;
}

/** The place of a tile: the middle of its upper edge, since tiles with longer titles are higher. */
export function placeOf(tile: Element): Place {
  const { left, right, top } = tile.getBoundingClientRect();
  return { x: (left + right) / 2, y: top };
}

/**
 * Draws a change of the tiles, which glide from where they were to their new places. The focus goes on to the next tile of its
 * row.
 */
export function changeTiles(tapped: HTMLElement, change: () => void): void {
  const row = tapped.parentElement;
  const page = tapped.closest("main") ?? document.body;
  const tilesOf = (parent: Element | null) => [
    ...(parent?.querySelectorAll<HTMLElement>("[data-tile]") ?? []),
  ];
  const place = tilesOf(row).indexOf(tapped);
  const before = new Map(tilesOf(page).map((tile) => [tile.dataset.tile, placeOf(tile)]));
  flushSync(change);

  if (!tapped.isConnected) {
    const next = tilesOf(row);
    (next[place] ?? next.at(-1) ?? tilesOf(page)[0])?.focus({ preventScroll: true });
  }
  if (matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  const moves = tilesOf(page).map((tile) => ({
    tile,
    from: before.get(tile.dataset.tile),
    to: placeOf(tile),
  }));
  for (const { tile, from, to } of moves) {
    if (!from || (from.x === to.x && from.y === to.y)) continue;
    const start = `translate(${from.x - to.x}px, ${from.y - to.y}px)`;
    tile.animate({ transform: [start, "none"] }, { duration: GLIDE, easing: "ease-out" });
  }
}
