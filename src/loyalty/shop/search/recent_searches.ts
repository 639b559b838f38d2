import * as v from "valibot";
import { followedEntry } from "#/core/store/followed_entry";
import { personalEntry } from "#/core/store/personal_entry";

const MOST = 5;

/** The last keywords, the oldest first. All shops have them in common. */
const stored = followedEntry(personalEntry("voucher_recent_searches", v.array(v.string())));

/** The last keywords, the newest first. */
export const recentSearches = (): readonly string[] => [...(stored.read() ?? [])].reverse();

export async function keepSearch(keyword: string): Promise<void> {
  const keywords = stored.read() ?? [];
  if (keywords.includes(keyword) || keywords.length > MOST) return;
  await stored.write([...keywords, keyword].slice(-MOST));
}

export const forgetSearches = (): Promise<unknown> => stored.write([]);
