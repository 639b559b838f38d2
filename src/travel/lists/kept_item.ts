import { refreshWhenDue } from "#/core/config/refresh_rules";
import type { LocalEntry } from "#/core/store/local_entry";

/** Content that changes rarely. The phone keeps it, so that pages can read it without waiting. */
export interface KeptItem<Content> {
  /** The stored content. The refresh rules know it by the same name. */
  readonly entry: LocalEntry<Content>;
  /** Fetches the content. Nothing when the airline has sent nothing. */
  readonly fetch: (signal?: AbortSignal) => Promise<Content | undefined>;
}

/** Fetches the item when it is missing, its refresh is due, or its caller knows that it is needed. */
export async function refreshKept<Content>(
  { entry, fetch }: KeptItem<Content>,
  signal?: AbortSignal,
  isNeeded = entry.read() === undefined,
): Promise<void> {
  await refreshWhenDue(entry.name, isNeeded, async () => {
    const content = await fetch(signal);
    return content !== undefined && entry.write(content);
  });
}
