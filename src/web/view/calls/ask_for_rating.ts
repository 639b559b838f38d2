import { showInAppReview } from "#/platform/store_review";

/** How long people take to read a toast, in milliseconds. */
const READING_TIME = 2000;

/** Asks for a rating once people have read the toast that tells them of their success. */
export const askForRating = (): void => void setTimeout(showInAppReview, READING_TIME);
