import { callAll } from "#/toolkit/call_all";

type Listener = (reference: string, signal?: AbortSignal) => unknown;

const listeners = new Set<Listener>();

/** Each trip that the airline has just told of comes here by itself, whichever page has asked. The function returned ends the listening. */
export function onTripNews(listener: Listener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const tellTripNews: Listener = (...news) => callAll(listeners, (listener) => listener(...news));
