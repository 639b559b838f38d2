import type { ComponentProps, KeyboardEvent } from "react";

/** A row of `TabButton`s. Arrow keys, Home and End lead from one to the other; choosing is another press. */
export function TabList(list: ComponentProps<"div">) {
  return <div role="tablist" onKeyDown={(event) => leadOn(event, "[role=tab]")} {...list} />;
}

interface TabProps extends Omit<ComponentProps<"button">, "type" | "role"> {
  isSelected: boolean;
}

export function TabButton({ isSelected, ...tab }: TabProps) {
  return (
    <button
      type="button"
      role="tab"
      aria-selected={isSelected}
      // The row of tabs is one stop on the way through the page.
      tabIndex={isSelected ? 0 : -1}
      {...tab}
    />
  );
}

/** Leads the focus from one control of a row or a grid to the others. */
export function leadOn(event: KeyboardEvent<HTMLElement>, controls: string, columns?: number): void {
  const { key, currentTarget: list } = event;
  const all = [...list.querySelectorAll<HTMLElement>(controls)];
  const place = all.indexOf(document.activeElement as HTMLElement);
  const isMirrored = getComputedStyle(list).direction === "rtl";
  const places: Readonly<Record<string, number>> = {
    ArrowLeft: isMirrored ? place + 1 : place - 1,
    ArrowRight: isMirrored ? place - 1 : place + 1,
    Home: 0,
    End: -1,
    ...(columns && {
      ArrowUp: Math.max(place - columns, 0),
      ArrowDown: Math.min(place + columns, all.length - 1),
    }),
  };
  const next = places[key];
  if (next === undefined || place < 0) return;
  event.preventDefault();
  all.at(next % all.length)?.focus();
}
