/**
 * What the page and the worker for large values tell each other. Texts travel in parts, each a task of its own:
 * a whole one of 1 MB would hold up a slow page for 100 ms.
 */
export type MessageToWorker = string | { readonly key: CryptoKey; readonly encrypted?: string };

export type MessageToPage =
  string | { readonly encrypted?: string } | { readonly error: unknown; readonly isDamaged: boolean };

const PART_LENGTH = 65_536;

export function* textParts(text: string): Generator<string> {
  for (let start = 0; start < text.length; start += PART_LENGTH) yield text.slice(start, start + PART_LENGTH);
}
