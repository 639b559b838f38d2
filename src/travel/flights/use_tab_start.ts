import { type RefObject, useEffect, useRef } from "react";

/** For what holds the tabs: each is read from its beginning, also by whoever has come by a button that has gone since. */
export function useTabStart(selectedTab: number): RefObject<HTMLDivElement | null> {
  const view = useRef<HTMLDivElement>(null);
  const shown = useRef(selectedTab);
  useEffect(() => {
    if (shown.current === selectedTab) return;
    shown.current = selectedTab;
    view.current?.scrollIntoView({ block: "start", behavior: "instant" });
    const { activeElement } = document;
    if (activeElement === document.body || activeElement?.matches(":disabled"))
      view.current?.querySelector<HTMLElement>("[role=tabpanel]")?.focus({ preventScroll: true });
  }, [selectedTab]);
  return view;
}
