import { type RefObject, useEffect, useRef } from "react";
import { useEntry } from "#/toolkit/entry_context";

/** The element that holds the tabs: each is read from its beginning, also by whoever has come by a button below them. */
export function useTabStart(selectedTab: number): RefObject<HTMLDivElement | null> {
  const { focus } = useEntry();
  const view = useRef<HTMLDivElement>(null);
  const shown = useRef(selectedTab);
  useEffect(() => {
    if (shown.current === selectedTab) return;
    shown.current = selectedTab;
    view.current?.scrollIntoView({ block: "start", behavior: "instant" });
    const panel = view.current?.querySelector<HTMLElement>("[role=tabpanel]");
    if (panel && !focus.last?.closest("[role=tab]")) focus.goOnAt(panel);
  }, [focus, selectedTab]);
  return view;
}
