import { DESK } from "../core/addresses";
import { slot } from "../core/browsers";

/** The list of letters for people; with ".json" behind it, for tests. */
export const LETTERS = `${DESK}/letters`;

/** What people have written to the airline: feedback or an enquiry. */
export interface Letter {
  readonly at: string;
  readonly about: string;
  readonly text: string;
  /** The member who has sent the form of a hosted page. */
  readonly by?: string | undefined;
  /** The name and size of the file that came along. */
  readonly file?: string;
  /** Everything else that came along. */
  readonly details: object;
}

/** All letters, the newest first. */
export const letters = slot<Letter[]>(() => []);
