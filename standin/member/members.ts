import { setTimeout as wait } from "node:timers/promises";
import { type Browser, slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { firstMembers, type Member, type Newcomer, newMember } from "./first_members";
import { creditFlights } from "./flown_flights";
import { expirePoints } from "./points";

export type { Member };

/** The members of a browser: the one place that sign-in, profile, points and vouchers share. */
export const members = slot(firstMembers);

/** The member with an id. Nobody has the id of somebody who joined before the airline was reset: they have to sign in again. */
export function memberOf(browser: Browser, id: string): Member {
  const member =
    browser.memory(members).find((member) => member.id === id) ??
    fail(401, "401", "The airline doesn't know this member");
  creditFlights(browser, member);
  expirePoints(member.movements);
  return member;
}

/** Answers the number of a new member, who has nothing yet. */
export function joinMember(browser: Browser, person: Newcomer): string {
  const all = browser.memory(members);
  const number = String(800800000 + all.length);
  all.push(newMember(number, person));
  return number;
}

/** The member with a number, as people type it: their card has the airline's code before it, and many write it with blanks. */
export const memberWithNumber = (browser: Browser, number: string | undefined): Member | undefined =>
  browser.memory(members).find(({ profile }) => profile.USER_ID === number?.replace(/^\s*ZQ|\s/gi, ""));

const SLOW = 5000;

/** Who asks. Without a valid token the call ends with a 401. Slow members wait here. */
export async function callingMember(call: Call): Promise<Member> {
  const member = memberOf(call.browser, call.needsMember());
  if (member.trouble === "slow") await wait(SLOW);
  if (member.hasNothing) call.leavesOutEmpty = true;
  return member;
}
