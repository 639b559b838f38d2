import { createContext, useContext } from "react";
import type { Type } from "./scope";
import type { StackEntry } from "./stack_entry";

export const EntryContext = createContext<StackEntry | undefined>(undefined);

/** The page, sheet or dialog that a view stands on. */
export function useEntry(): StackEntry {
  const entry = useContext(EntryContext);
  if (!entry) throw new Error("This view stands on no page");
  return entry;
}

/** The controller, from the page's own scope or from those below. */
export function useCtrl<Ctrl>(type: Type<Ctrl>): Ctrl {
  return useEntry().scope.find(type);
}

/** The element with this id names the entry for a screen reader: the title in its page bar. */
export const titleId = (entry: StackEntry): string => `title_${entry.id}`;
