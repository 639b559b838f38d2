import { playedStore } from "./played_store";
import { port } from "./port";

interface StoreReview {
  /** Whether the store can ask. False where the phone has none, or people have been asked often enough. */
  isAvailable(): Promise<{ isAvailable: boolean }>;
  requestReview(): Promise<void>;
}

const storeReview = port<StoreReview>("InAppReview", () => ({
  async isAvailable() {
    playedStore.asked.push("rating");
    return { isAvailable: playedStore.offersRating };
  },
  requestReview: async () => {},
}));

/** Has the store ask people to rate the app. The store decides whether it does. Never rejects: nothing depends on it. */
export async function showInAppReview(): Promise<void> {
  log("enter showInAppReview");
  try {
    const { isAvailable } = await storeReview.isAvailable();
    log(`inAppReview status = ${isAvailable ? "Available" : "Not Available / Quota reached max"}`);
    if (isAvailable) await storeReview.requestReview();
  } catch {
    log("the store can't be asked");
  }
}

const log = (text: string): void => console.debug(`[zq_comp_app_rating] ${text}`);
