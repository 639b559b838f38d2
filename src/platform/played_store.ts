/** A browser has no app store. It notes what one would have been asked for, and answers as the gallery says. */
export const playedStore: {
  readonly asked: ("rating" | "comments")[];
  offersRating: boolean;
  /** What the sheet for comments ends with. */
  commentsResult: number | undefined;
} = { asked: [], offersRating: false, commentsResult: undefined };
