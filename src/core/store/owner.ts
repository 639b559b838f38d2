import { observable } from "mobx";

/**
 * Whom a stored entry belongs to. A logout deletes all that belongs to the member. What belongs to the session goes with it, but can be
 * read while nobody is signed in: it tells who was.
 */
export type Owner = "member" | "session" | "phone";

/**
 * The beginning of the stored names of the member's entries, by which a logout also finds those of features that aren't loaded.
 */
export const OF_MEMBER = "member/";

export const storedName = (owner: Owner, name: string): string =>
  owner === "phone" ? name : OF_MEMBER + name;

/** An object that stands for the member whose entries the phone keeps. */
let current: object | undefined;

/**
 * Who gets at the member's entries. Those that are closed off wait for their member to sign in again. Views and stores follow
 * this.
 */
const access = observable.box<"nobody's" | "open" | "closed off">("nobody's");

/** Lets the member's entries be read and written, from a sign-in on. */
export function openMemberEntries(): void {
  current ??= {};
  access.set("open");
}

/**
 * Closes off the member's entries: they stay, but nobody gets at them until their member is back. What is on its way to them
 * still comes to lie there.
 */
export function closeOffMemberEntries(): void {
  access.set("closed off");
}

/** Closes the member's entries, which are about to be deleted. */
export function closeMemberEntries(): void {
  current = undefined;
  access.set("nobody's");
}

export const isClosedOff = (): boolean => access.get() === "closed off";

export const canRead = (owner: Owner): boolean => owner !== "member" || access.get() === "open";

/**
 * Whether a value that is written now may be stored, asked anew at each step: what arrives or has been encrypted only after
 * its member has left belongs to nobody.
 */
export function rightToStore(owner: Owner): () => boolean {
  const writer = access.get() === "open" ? current : undefined;
  return () => owner === "phone" || (writer !== undefined && writer === current);
}
