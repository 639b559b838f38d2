import { onNetworkChange } from "#/platform/network";

const lost = new Set<() => void>();

let followsNetwork = false;

/** Calls `retry` once, as soon as a picture that couldn't be loaded is worth another try. Returns how to give it up. */
export function onPictureRetry(retry: () => void): () => void {
  if (!followsNetwork) onNetworkChange((isUp) => isUp && retryLostPictures());
  followsNetwork = true;
  lost.add(retry);
  return () => void lost.delete(retry);
}

/** Tries all lost pictures again. With a refresh, people ask for them, too. */
export function retryLostPictures(): void {
  const retries = [...lost];
  lost.clear();
  for (const retry of retries) retry();
}
