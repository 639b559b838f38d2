import { callAll } from "#/toolkit/call_all";

/** "used" when vouchers have become past ones, by people's own doing. */
type WalletChange = "used" | "other";

const listeners = new Set<(change: WalletChange) => void>();

/** For an open wallet. The function returned ends the listening. */
export function onWalletChange(listen: (change: WalletChange) => void): () => void {
  listeners.add(listen);
  return () => listeners.delete(listen);
}

export const announceWalletChange = (change: WalletChange = "other"): void =>
  callAll(listeners, (listen) => listen(change));
