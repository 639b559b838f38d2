/** The app store of a browser, which has none: it notes what it would have been asked for, and answers as the gallery says. */
export const playedStore: {
  readonly asked: ("rating" | "comments")[];
  offersRating: boolean;
  /** The result that the sheet for comments ends with. */
  commentsResult: number | undefined;
} = { asked: [], offersRating: false, commentsResult: undefined };
