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

/** The page's controller of a class, from the page's own scope or from those below. */
export function useCtrl<Ctrl>(type: Type<Ctrl>): Ctrl {
  return useEntry().scope.find(type);
}

/** The id of the title within a part of a page that isn't in front, such as a hidden tab: it doesn't name the page. */
export const TitleContext = createContext<string | undefined>(undefined);

/** The id of the title in the page bar: it names the page, sheet or dialog for a screen reader. */
export function useTitleId(): string {
  const entry = useEntry();
  return useContext(TitleContext) ?? titleId(entry);
}

/**
 * The id of the heading that tells a page from others with the same title, such as the next step of the same way. Screen
 * readers say it after the title.
 */
export const usePartId = (): string => partId(useEntry());

export const partId = (entry: StackEntry): string => `part_${entry.id}`;

/** The id of the element that names the entry. */
export const titleId = (entry: StackEntry): string => `title_${entry.id}`;
