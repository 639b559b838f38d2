import type { PageEntry } from "./stack_entry";

/**
 * Hears of the pages that come and go; sheets and dialogs cause no calls. The entry is the same object in
 * every call, so it can be the key of a `WeakMap` for whatever belongs to one page.
 */
export interface PageObserver {
  /** The page has been asked for, its code is here; nothing of it exists yet. */
  onPageCalled?(page: PageEntry): void;
  /** It has been drawn and has come to rest. */
  onPageBuilt?(page: PageEntry): void;
  /** The page that lay over it has gone. */
  onPageShownAgain?(page: PageEntry): void;
  /** It has left the stack, "replaced" when another page was opened in its place. */
  onPageDisposed?(page: PageEntry, how: "closed" | "replaced"): void;
}
