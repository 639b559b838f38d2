import { setTimeout as wait } from "node:timers/promises";
import type { Call } from "../core/call";
import { type Member, members } from "./members";

const SLOW = 5000;

export const memberById = (id: string): Member =>
  members.find((member) => member.id === id) ?? (members[0] as Member);

/** Who asks. Without a valid token the call ends with a 401. Slow members wait here. */
export async function callingMember(call: Call): Promise<Member> {
  const member = memberById(call.needsMember());
  if (member.trouble === "slow") await wait(SLOW);
  return member;
}
