/** Whom a stored entry belongs to. A logout deletes all that belongs to the member. */
export type Owner = "member" | "phone";

/** Begins the stored names of the member's entries, so that a logout also finds those of features that aren't loaded. */
export const OF_MEMBER = "member/";

export const storedName = (owner: Owner, name: string): string =>
  owner === "member" ? OF_MEMBER + name : name;

/** Stands for the member who is signed in. */
let current: object | undefined;

/** From a sign-in on, entries of the member can be written. */
export function openMemberEntries(): void {
  current ??= {};
}

export function closeMemberEntries(): void {
  current = undefined;
}

/**
 * Whether a value that is written now may be stored, asked anew at each step: what arrives or has been encrypted only after
 * its member has left belongs to nobody.
 */
export function rightToStore(owner: Owner): () => boolean {
  const writer = current;
  return () => owner === "phone" || (writer !== undefined && writer === current);
}
