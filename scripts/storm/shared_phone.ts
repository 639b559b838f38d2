import type { MemberTruth } from "#standin/member/members_truth_service";
import { beSignedIn, openFromMenu, signOut } from "./members";
import type { Traveller } from "./traveller";

const MEMBERS = ["gold", "silver"] as const;

/** A change of one fact that the airline holds of a member. What isn't there has no value. */
export interface Change {
  readonly member: string;
  readonly fact: string;
  readonly old: string | undefined;
  readonly value: string | undefined;
}

/** A phone that two members share. It knows what the airline holds of both, and what of that they have confirmed to change. */
export class SharedPhone {
  /** The member who has the phone now, and since when. */
  member: string = MEMBERS[0];
  since = 0;
  /** How often something was changed. */
  changes = 0;
  #known: Readonly<Record<string, MemberTruth>> = {};
  /** What each member has ever held. Who has left a pool has read who else was in it. */
  readonly #everHeld = new Map<string, Set<string>>();
  readonly #confirmed: ((change: Change) => boolean)[] = [];

  constructor(readonly me: Traveller) {}

  async begin(): Promise<void> {
    await beSignedIn(this.me, this.member);
    this.#known = await this.#truths();
  }

  async open(section: string, entry: string): Promise<void> {
    await beSignedIn(this.me, this.member);
    await openFromMenu(this.me, section, entry);
  }

  get other(): string {
    return MEMBERS.find((member) => member !== this.member) ?? "";
  }

  async handOver(): Promise<void> {
    await signOut(this.me);
    this.member = this.other;
    this.since = Date.now();
    await beSignedIn(this.me, this.member);
  }

  /**
   * Notes that people are about to confirm a change, right before the tap that does so. Changes of a pool concern both members.
   */
  confirm(isMeant: (change: Change) => boolean, members: readonly string[] = [this.member]): void {
    this.#confirmed.push((change) => members.includes(change.member) && isMeant(change));
  }

  /** What has changed since the last look, although nobody has confirmed it. */
  async findUnconfirmed(): Promise<readonly string[]> {
    const [before, now] = [this.#known, await this.#truths()];
    this.#known = now;
    const changes = MEMBERS.flatMap((member) => changesOf(member, before[member], now[member]));
    if (changes.length) this.changes++;
    return changes
      .filter((change) => !this.#confirmed.some((isMeant) => isMeant(change)))
      .map(({ member, fact, old = "", value = "" }) => `${member}, ${fact}: "${old}" became "${value}"`);
  }

  /** The truth of a member, such as of whoever has the phone, as the airline holds it. */
  async truth(member = this.member): Promise<MemberTruth> {
    const truth = await this.me.truth<MemberTruth>(`members/${member}`);
    this.#everHeld.set(member, new Set([...(this.#everHeld.get(member) ?? []), ...Object.keys(truth)]));
    return truth;
  }

  /** All that the airline has held of a member, as far as anybody has asked. */
  everHeld = (member = this.member): readonly string[] => [...(this.#everHeld.get(member) ?? [])];

  async #truths(): Promise<Readonly<Record<string, MemberTruth>>> {
    const truths = MEMBERS.map(async (member) => [member, await this.truth(member)]);
    return Object.fromEntries(await Promise.all(truths));
  }
}

function changesOf(member: string, before: MemberTruth = {}, now: MemberTruth = {}): Change[] {
  const facts = [...new Set([...Object.keys(before), ...Object.keys(now)])];
  return facts
    .filter((fact) => before[fact] !== now[fact])
    .map((fact) => ({ member, fact, old: before[fact], value: now[fact] }));
}
