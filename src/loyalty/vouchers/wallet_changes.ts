import { callAll } from "#/toolkit/call_all";

/** How the wallet has changed: "used" when vouchers have become past ones, by people's own doing. */
type WalletChange = "used" | "other";

/** Where in the wallet people find what they have ordered or used. */
export interface WalletPlace {
  /** The categories of what was ordered. */
  readonly categories?: readonly string[] | undefined;
  readonly moveToPast?: boolean | undefined;
}

type Listener = (change: WalletChange, place: WalletPlace) => void;

const listeners = new Set<Listener>();

/** Tells an open wallet of changes. The function returned ends the listening. */
export function onWalletChange(listen: Listener): () => void {
  listeners.add(listen);
  return () => listeners.delete(listen);
}

export const announceWalletChange = (change: WalletChange = "other", place: WalletPlace = {}): void =>
  callAll(listeners, (listen) => listen(change, place));
