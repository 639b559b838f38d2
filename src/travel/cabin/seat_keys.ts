import type { FocusEvent, KeyboardEvent } from "react";

const seatsIn = (line: Element | null | undefined): HTMLElement[] => [
  ...(line?.querySelectorAll<HTMLElement>("[data-seat]") ?? []),
];

const columnOf = (seat: HTMLElement): number => [...(seat.parentElement?.children ?? [])].indexOf(seat);

/**
 * Leads to another seat by keys. Arrow keys go to the next one, over aisles and rows without seats; Home and End to the ends of
 * the row.
 */
export function leadToSeat(event: KeyboardEvent<HTMLElement>): void {
  const seat = (event.target as Element).closest<HTMLElement>("[data-seat]");
  const next = seat && seatAfter(seat, event.key);
  if (next === undefined || next === null) return;
  event.preventDefault();
  next.focus();
}

/** The seat that a key leads to. Nothing when it leads nowhere else: the page may scroll by it. */
function seatAfter(seat: HTMLElement, key: string): HTMLElement | undefined {
  const row = seatsIn(seat.parentElement);
  const place = row.indexOf(seat);
  // Seats stand as in the aircraft, whatever the language.
  if (key === "ArrowLeft") return row[place - 1] ?? seat;
  if (key === "ArrowRight") return row[place + 1] ?? seat;
  if (key === "Home") return row[0];
  if (key === "End") return row.at(-1);
  if (key === "ArrowUp") return nearestIn(seat, "previousElementSibling");
  if (key === "ArrowDown") return nearestIn(seat, "nextElementSibling");
  return undefined;
}

function nearestIn(
  seat: HTMLElement,
  direction: "previousElementSibling" | "nextElementSibling",
): HTMLElement | undefined {
  let line = seat.parentElement?.[direction];
  while (line && !seatsIn(line).length) line = line[direction];
  const away = (other: HTMLElement) => Math.abs(columnOf(other) - columnOf(seat));
  return seatsIn(line).sort((one, other) => away(one) - away(other))[0];
}

/** Notes the seat on which people have been last, to which the tab key comes back. */
export function noteSeatFocus({ target, currentTarget }: FocusEvent<HTMLElement>): void {
  if (!(target as HTMLElement).dataset.seat) return;
  for (const other of currentTarget.querySelectorAll<HTMLElement>('[data-seat][tabindex="0"]'))
    other.tabIndex = -1;
  target.tabIndex = 0;
}
