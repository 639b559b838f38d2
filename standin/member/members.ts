import { setTimeout as wait } from "node:timers/promises";
import { type Browser, slot } from "../core/browsers";
import type { Call } from "../core/call";
import { firstMembers, type Member, type Newcomer, newMember } from "./first_members";
import { creditFlights } from "./flown_flights";

export type { Member };

/** The members of a browser: the one place that sign-in, profile, points and vouchers share. */
export const members = slot(firstMembers);

/** The member with an id. The first member stands in for ids that nobody has. */
export function memberOf(browser: Browser, id: string): Member {
  const all = browser.memory(members);
  const member = all.find((member) => member.id === id) ?? (all[0] as Member);
  creditFlights(browser, member);
  return member;
}

/** Answers the number of a new member, who has nothing yet. */
export function joinMember(browser: Browser, person: Newcomer): string {
  const all = browser.memory(members);
  const number = String(800700000 + all.length);
  all.push(newMember(number, person));
  return number;
}

export const memberWithNumber = (browser: Browser, number: string | undefined): Member | undefined =>
  browser.memory(members).find(({ profile }) => profile.USER_ID === number);

const SLOW = 5000;

/** Who asks. Without a valid token the call ends with a 401. Slow members wait here. */
export async function callingMember(call: Call): Promise<Member> {
  const member = memberOf(call.browser, call.needsMember());
  if (member.trouble === "slow") await wait(SLOW);
  if (member.hasNothing) call.leavesOutEmpty = true;
  return member;
}
