import { setTimeout as sleep } from "node:timers/promises";
import { beSignedIn, openFromMenu, sayItIsMe, signOut } from "#scripts/storm/members";
import type { Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";
import type { MemberTruth } from "#standin/member/members_truth_service";

const WORDS: Readonly<Record<string, RegExp>> = { gold: /Imogen|Ashworth/, silver: /Clémence|Vidal/ };

const SEATS: Readonly<Record<string, string>> = { W: "At the window", A: "At the aisle", M: "In the middle" };

/** Members change what the airline holds of them, sign out, and hand the phone to another one. */
export default class MembersWalk implements Walk {
  readonly isAbout = /member|VTX-Auth/i;
  readonly length = 14;
  #member = "gold";
  #known: Readonly<Record<string, MemberTruth>> = {};
  /** What people have confirmed: facts, and to what they may have changed. Without a value, to anything. */
  readonly #confirmed: { readonly member: string; readonly fact: RegExp; readonly value?: string }[] = [];

  /** How many the airline has taken. */
  #changes = 0;

  constructor(readonly me: Traveller) {}

  async begin(): Promise<void> {
    await beSignedIn(this.me, this.#member);
    this.#known = await this.#truths();
  }

  readonly tasks = {
    "change the profile": async () => {
      const { me } = this;
      await this.#open("Personal information");
      await me.tap("Edit", { at: 0 });
      await sayItIsMe(me);
      const [label, field] = me.pick([
        ["City", "homCity"],
        ["Address line 2", "homAddressLine2"],
        ["Passport number", "passportNumber"],
      ] as const);
      await this.#write(label, `profile.${field}`);
      await me.tap("Save");
      await sleep(1200);
    },
    "change a traveller": async () => {
      const { me } = this;
      await this.#open("My travellers");
      await me.tap(me.pick(await me.find(/^[A-Z]{2} (Mr|Ms|Mrs|Miss|Master) /)));
      await me.tap("Edit");
      await this.#write("Passport number", "travellers.*passportNumber");
      await me.tap("Save");
      await sleep(1200);
    },
    "change a preference": async () => {
      const { me } = this;
      await this.#open("Preferences");
      const [name, fact] = me.pick([
        ["Seat", /preferredSeating/],
        ["Meals", /dietaryRequirement/],
      ] as const);
      await me.tap(name);
      const choices = (await me.find(/./)).filter(({ isInDialog }) => isInDialog);
      this.#confirm(fact);
      await me.tap(me.pick(choices));
      await me.tap("Save");
      await sleep(1000);
    },
    "change an interest": async () => {
      const { me } = this;
      await this.#open("Preferences");
      await me.tap("Interests");
      this.#confirm(/^interests/);
      await me.tap(me.pick(await me.find(/^(Music|Sports|City breaks|Beaches|Art|Shopping)/)));
      await me.tap("Save");
      await sleep(1000);
    },
    "change a consent": async () => {
      const { me } = this;
      await this.#open("Consents");
      this.#confirm(/^consents/);
      await me.tap(me.pick(await me.find(/By (Pelora|partners)$/)));
      await me.tap("Update");
      await sleep(1000);
    },
    "hand the phone to another member": async () => {
      await signOut(this.me);
      this.#member = this.#member === "gold" ? "silver" : "gold";
      await beSignedIn(this.me, this.#member);
    },
  };

  isContent = () => this.#changes > 2;

  readonly always = {
    "nothing changes that nobody has confirmed": async () => {
      const [before, now] = [this.#known, await this.#truths()];
      this.#known = now;
      const changes = Object.keys(now).flatMap((member) => changesOf(member, before[member], now[member]));
      this.#changes += changes.length;
      return changes
        .filter((change) => !this.#isConfirmed(change))
        .map(({ member, fact, old = "", value = "" }) => `${member}, ${fact}: "${old}" became "${value}"`);
    },
  };

  readonly afterwards = {
    "pages show what the airline holds": async () => {
      const truth = await this.me.truth<MemberTruth>(`members/${this.#member}`);
      const valuesOf = (facts: RegExp) =>
        Object.keys(truth).flatMap((fact) => (facts.test(fact) ? truth[fact] : []));
      const wrong: string[] = [];
      for (const [entry, values] of [
        ["Personal information", valuesOf(/^profile\.(homCity|homAddressLine2|passportNumber)/)],
        ["My travellers", valuesOf(/^travellers.*firstName/)],
        ["Preferences", valuesOf(/preferredSeating/).map((code = "") => SEATS[code])],
        ["Consents", [`${valuesOf(/^consents/).length} switches are on`]],
      ] as const) {
        await this.me.goHome();
        await this.#open(entry);
        await sleep(1500);
        const { text, controls } = await this.me.look();
        const shown = `${text} ${controls.filter(({ isOn }) => isOn).length} switches are on`;
        wrong.push(
          ...values.filter((value = "") => !shown.includes(value)).map((value) => `${entry}: no "${value}"`),
        );
      }
      return wrong;
    },
    "nothing of a member is left after a sign-out": async () => {
      await beSignedIn(this.me, this.#member);
      await signOut(this.me);
      await sleep(1500);
      const { text } = await this.me.look();
      const [word] = WORDS[this.#member]?.exec(text) ?? [];
      const entries = await this.me.page.evaluate(storedNames);
      return [
        ...(word ? [`"${word}" on the page`] : []),
        ...entries.filter((name) => name.includes("member/")),
      ];
    },
  };

  async #truths(): Promise<Readonly<Record<string, MemberTruth>>> {
    const { me } = this;
    return { gold: await me.truth("members/gold"), silver: await me.truth("members/silver") };
  }

  async #open(entry: string): Promise<void> {
    await beSignedIn(this.me, this.#member);
    await openFromMenu(this.me, "My account", entry);
  }

  /** A word of its own, so that each can be told apart later. */
  async #write(label: string, fact: string): Promise<void> {
    const value = `Q${Math.floor(this.me.upTo(100_000))}`;
    this.#confirm(new RegExp(fact), value);
    await this.me.write(label, value);
  }

  #confirm(fact: RegExp, value?: string): void {
    this.#confirmed.push({ member: this.#member, fact, ...(value && { value }) });
  }

  #isConfirmed({ member, fact, value }: Change): boolean {
    return this.#confirmed.some(
      (one) => one.member === member && one.fact.test(fact) && (one.value ?? value) === value,
    );
  }
}

interface Change {
  readonly member: string;
  readonly fact: string;
  readonly old: string | undefined;
  readonly value: string | undefined;
}

function changesOf(member: string, before: MemberTruth = {}, now: MemberTruth = {}): Change[] {
  const facts = [...new Set([...Object.keys(before), ...Object.keys(now)])];
  return facts
    .filter((fact) => before[fact] !== now[fact])
    .map((fact) => ({ member, fact, old: before[fact], value: now[fact] }));
}

/** Runs in the page: under which names the phone keeps something. */
async function storedNames(): Promise<string[]> {
  const request = indexedDB.open("secureTable");
  await new Promise((done) => {
    request.onsuccess = done;
  });
  const boxes = request.result.transaction("boxes").objectStore("boxes").getAllKeys();
  await new Promise((done) => {
    boxes.onsuccess = done;
  });
  request.result.close();
  return [...Object.keys(localStorage), ...boxes.result.map(String)];
}
