import { setTimeout as sleep } from "node:timers/promises";
import { beSignedIn, sayItIsMe, signOut } from "#scripts/storm/members";
import { SharedPhone } from "#scripts/storm/shared_phone";
import type { Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";

const WORDS: Readonly<Record<string, RegExp>> = { gold: /Imogen|Ashworth/, silver: /Clémence|Vidal/ };

/** The travellers in the list, each with the first name. */
const TRAVELLERS = /^[A-Z]{2} (?:Mr|Ms|Mrs|Miss|Master) (\w+) /;

/** The pages that some members look into on their way. */
const OTHER_PAGES = [
  ["My account", "Contact details"],
  ["My account", "Account settings"],
  ["My account", "Delete account"],
  ["Points and vouchers", "Points history"],
  ["Points and vouchers", "Companion"],
  ["Points and vouchers", "Invite and earn"],
] as const;

const SEATS: Readonly<Record<string, string>> = { W: "At the window", A: "At the aisle", M: "In the middle" };

/** Members change what the airline holds of them, sign out, and hand the phone to another one. */
export default class MembersWalk implements Walk {
  readonly isAbout = /member|VTX-Auth/i;
  readonly length = 14;
  readonly #phone: SharedPhone;

  constructor(readonly me: Traveller) {
    this.#phone = new SharedPhone(me);
  }

  begin = () => this.#phone.begin();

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
      await me.tap(me.pick(await me.find(TRAVELLERS)));
      await me.tap("Edit");
      await this.#write("Passport number", "travellers.*passportNumber");
      await me.tap("Save");
      await sleep(1200);
    },
    "add a traveller": async () => {
      const { me } = this;
      await this.#open("My travellers");
      await me.tap("Add traveller");
      await me.tap(/^Title/);
      await me.tap(me.pick(["Mr", "Ms"]));
      const name = `Q${Array.from({ length: 6 }, () => me.pick([..."abcdefgh"])).join("")}`;
      await me.write("First name", name);
      await me.write("Last name", "Walker");
      await me.tap(/^Date of birth/);
      await me.tap("OK");
      const isTheirs = (fact: string) => fact.startsWith(`travellers.${name}.`);
      this.#phone.confirm(({ fact, old }) => isTheirs(fact) && !old);
      await me.tap("Add");
      await sleep(1200);
    },
    "remove a traveller": async () => {
      const { me } = this;
      await this.#open("My travellers");
      const traveller = me.pick(await me.find(TRAVELLERS));
      await me.tap(traveller);
      await me.tap("Remove traveller");
      await me.find("Keep");
      const [, name] = TRAVELLERS.exec(traveller.name) ?? [];
      this.#phone.confirm(({ fact, value }) => fact.startsWith(`travellers.${name}.`) && !value);
      await me.tap("Remove");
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
      const { name, isOn } = me.pick(await me.find(/By (Pelora|partners)$/));
      await me.tap(name);
      // A switch that two quick taps have put back leaves nothing to update.
      if ((await me.find(name)).some((now) => now.isOn === isOn)) return;
      await me.tap("Update");
      await sleep(1000);
    },
    "hand the phone to another member": async () => {
      await this.#phone.handOver();
    },
  };

  isContent = () => this.#phone.changes > 2;

  readonly always = {
    "nothing changes that nobody has confirmed": () => this.#phone.findUnconfirmed(),
    "nobody reads of the other member": () => {
      const words = WORDS[this.#phone.other] ?? /^$/;
      return this.me.read
        .filter(({ at, text }) => at > this.#phone.since && words.test(text))
        .map(({ text }) => `"${words.exec(text)}" in "${text.slice(0, 60)}"`);
    },
  };

  readonly afterwards = {
    "pages show what the airline holds": async () => {
      const truth = await this.#phone.truth();
      const valuesOf = (facts: RegExp) =>
        Object.keys(truth).flatMap((fact) => (facts.test(fact) ? truth[fact] : []));
      const names = valuesOf(/^travellers.*firstName/);
      const wrong: string[] = [];
      for (const [entry, values] of [
        ["Personal information", valuesOf(/^profile\.(homCity|homAddressLine2|passportNumber)/)],
        ["My travellers", [...names, `(${names.length}/8)`]],
        ["Preferences", valuesOf(/preferredSeating/).map((code = "") => SEATS[code])],
        ["Account settings", valuesOf(/^profile\.perEmailAddress/)],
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
      await beSignedIn(this.me, this.#phone.member);
      await signOut(this.me);
      await sleep(1500);
      const { text } = await this.me.look();
      const [word] = WORDS[this.#phone.member]?.exec(text) ?? [];
      const entries = await this.me.page.evaluate(storedNames);
      return [
        ...(word ? [`"${word}" on the page`] : []),
        ...entries.filter((name) => name.includes("member/")),
      ];
    },
  };

  async #open(entry: string): Promise<void> {
    const { me } = this;
    if (me.isImpatient && me.chance(0.5)) {
      const [section, aside] = me.pick(OTHER_PAGES);
      await this.#phone.open(section, aside);
      await sleep(1500);
      await me.goHome();
    }
    await this.#phone.open("My account", entry);
  }

  /** Writes a word of its own into a field, so that each can be told apart later. */
  async #write(label: string, fact: string): Promise<void> {
    const value = `Q${Math.floor(this.me.upTo(100_000))}`;
    this.#confirm(new RegExp(fact), value);
    await this.me.write(label, value);
  }

  #confirm(fact: RegExp, text?: string): void {
    this.#phone.confirm((change) => fact.test(change.fact) && (text ?? change.value) === change.value);
  }
}

/** The names under which the phone keeps something. This runs in the page. */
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
