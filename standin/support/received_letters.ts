import { DESK } from "../core/addresses";
import { slot } from "../core/browsers";

/** The list for people; with ".json" behind it, for tests. */
export const LETTERS = `${DESK}/letters`;

/** Feedback or an enquiry. */
export interface Letter {
  readonly at: string;
  readonly about: string;
  readonly text: string;
  /** Its name and size. */
  readonly file?: string;
  /** Everything else that came along. */
  readonly details: object;
}

/** The newest comes first. */
export const letters = slot<Letter[]>(() => []);
