import { playedStore } from "./played_store";
import { port } from "./port";

interface StoreComments {
  requestComments(): Promise<{ result?: number | undefined }>;
}

const storeComments = port<StoreComments>("InAppComments", () => ({
  async requestComments() {
    playedStore.asked.push("comments");
    return { result: playedStore.commentsResult };
  },
}));

/** Opens the store's own sheet for stars and comments. Answers how that ended, or nothing when there is none. */
export async function requestComments(): Promise<number | undefined> {
  try {
    return (await storeComments.requestComments()).result;
  } catch (error) {
    const { code, message } = error as { readonly code?: unknown; readonly message?: unknown };
    console.debug(`The store takes no comments: ${message}`);
    // The phone's half fails with the store's result, too.
    const result = Number.parseInt(String(code), 10);
    return Number.isNaN(result) ? undefined : result;
  }
}
