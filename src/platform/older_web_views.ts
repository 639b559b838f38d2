import { replaceInert } from "./inert";

// Chromium 99 has to do, and lacks what is added here. Newer web views keep their own.

AbortSignal.prototype.throwIfAborted ??= function (this: AbortSignal) {
  if (this.aborted) throw this.reason;
};

AbortSignal.timeout ??= (milliseconds) => {
  const end = new AbortController();
  setTimeout(() => end.abort(new DOMException("The time is over", "TimeoutError")), milliseconds);
  return end.signal;
};

AbortSignal.any ??= (signals) => {
  const end = new AbortController();
  for (const signal of signals) {
    const pass = () => end.abort(signal.reason);
    if (signal.aborted) pass();
    else signal.addEventListener("abort", pass, { signal: end.signal });
  }
  return end.signal;
};

URL.parse ??= (url, base) => {
  try {
    return new URL(url, base);
  } catch {
    return null;
  }
};

/** The reader of PDF documents uses "for await" with a stream. */
ReadableStream.prototype[Symbol.asyncIterator] ??= async function* (this: ReadableStream) {
  const reader = this.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) yield part.value;
  return undefined;
};

if (!("inert" in HTMLElement.prototype)) replaceInert();
