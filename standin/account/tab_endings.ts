/** How a sign-in in the browser tab can end. */
export const tabEndings = [
  "signs in",
  "brings an error",
  "brings neither code nor error",
  "brings another state",
  "has its code refused",
  "signs in somebody whose profile fails",
] as const;
export type TabEnding = (typeof tabEndings)[number];
