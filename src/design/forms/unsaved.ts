import { createContext, useContext, useLayoutEffect, useState } from "react";
import { EntryContext } from "#/toolkit/entry_context";
import { isPage } from "#/toolkit/stack";
import { askToLeave } from "./ask_to_leave";
import { Entered, type FormKey } from "./form_key";

/**
 * Has people asked before they leave the page, sheet or dialog while `hasChanged` holds, whichever way they take. Fields do
 * that by themselves; this is for what people choose without one. `question` is for what has been saved, but not sent off.
 */
export function useUnsaved(hasChanged: () => boolean, question?: () => string | undefined): void {
  const entry = useContext(EntryContext);
  useLayoutEffect(() => {
    const guard = (leave: () => void) => {
      const asks = hasChanged();
      if (asks) void askToLeave(leave, question?.());
      return asks;
    };
    entry?.guards.add(guard);
    return () => void entry?.guards.delete(guard);
  });
}

/** The form around a field, and whether that loses nothing. */
export const FormContext = createContext<FormKey | undefined>(undefined);
export const IsKept = createContext(false);

interface Options {
  /** Whether only entries in a form can be lost: what people choose elsewhere holds at once. */
  readonly onlyInForm?: boolean;
  /** Whether people only search with the field: that isn't saved anywhere. */
  readonly isSearch?: boolean;
}

/**
 * Notes what people have entered in a field: what it `read`s, unless that stood there before. A sheet without a form asks for a
 * single answer.
 */
export function useEntered(read: () => string, { onlyInForm, isSearch }: Options = {}): Entered {
  const entry = useContext(EntryContext);
  const form = useContext(FormContext);
  const isKept = useContext(IsKept);
  const [entered] = useState(() => new Entered());
  useLayoutEffect(() => {
    entered.read = read;
  });
  useLayoutEffect(() => form?.follow(entered), [form, entered]);
  const isGuarded = form ? !isKept : !onlyInForm && entry !== undefined && isPage(entry);
  useUnsaved(() => isGuarded && !isSearch && entered.hasChanged);
  return entered;
}
