import { setTimeout as sleep } from "node:timers/promises";
import { SharedPhone } from "#scripts/storm/shared_phone";
import type { Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";
import { numberOfMember } from "#standin/member/first_members";

/** The membership numbers of those whom people try to name. The first four can be named, unless that has happened. */
const NUMBERS = ["no-tier", "no-profile", "frequent", "new", "short"].map(numberOfMember);
const DOCUMENT = { name: "form.pdf", mimeType: "application/pdf", buffer: Buffer.from("signed") };
const BOTH = ["gold", "silver"];

/** Members name others, let them into the pool or out of it, and hand the phone to one of them. */
export default class NomineesWalk implements Walk {
  readonly isAbout = /nominee|sponsors|points\/pool/i;
  readonly length = 12;
  readonly #phone: SharedPhone;
  readonly #named = new Set<string>();
  /** What people have handed in last, and when. */
  #sent: { readonly facts: readonly string[]; readonly at: number } | undefined;

  constructor(readonly me: Traveller) {
    this.#phone = new SharedPhone(me);
  }

  async begin(): Promise<void> {
    const acceptsNominees = this.me.chance(0.7);
    await this.me.callAirline("/airline/desk/switches", { method: "PATCH", body: { acceptsNominees } });
    await this.#phone.begin();
    // The airline accepts those whom it has looked at.
    const isAccepted = (fact: string, old = "") => /^nominees/.test(fact) && old === "created";
    this.#phone.confirm(({ fact, old, value }) => isAccepted(fact, old) && value === "activated", BOTH);
  }

  readonly tasks = {
    "name a nominee": async () => {
      await this.#open("Nominees");
      await this.me.tap("Add a nominee");
      await this.#nameSomebody();
    },
    "name a contributor": async () => {
      const { me } = this;
      await this.#openOwnPool();
      await me.tap(/^Add a (contributor|nominee)/);
      await this.#nameSomebody();
    },
    "switch a nominee on or off": async () => {
      const { me } = this;
      await this.#open("Nominees");
      const { text } = await me.look();
      const nominee = me.pick((await me.find(/./)).filter(({ name }) => text.includes(`Name ${name} `)));
      const [number] = text.split(`Name ${nominee.name} Membership number `)[1]?.split(" ") ?? [];
      const status = nominee.isOn ? "deactivated" : "activated";
      this.#phone.confirm(({ fact, value }) => fact === `nominees.${number}` && value === status);
      await me.tap(nominee);
      await sleep(1200);
    },
    "let a nominee into the pool": async () => {
      const { me } = this;
      await this.#open("Nominees");
      await me.tap("Add to pool");
      await sleep(500);
      const [number = ""] = /\b800\d{6}\b/.exec((await me.look()).text) ?? [];
      const share = me.pick(["50", "70", "100"]);
      if (share !== "50") {
        await me.tap(/^Contribution/);
        await me.tap(share);
      }
      await this.#chooseFiles();
      await me.tap(/^All of this is true/);
      this.#confirmPool(number, `Family ${share}`);
      this.#sent = { facts: [`pool.${number}`], at: Date.now() };
      await me.tap("Submit");
      await sleep(1500);
    },
    "end a contribution": async () => {
      const { me } = this;
      await this.#open("Family and friends pool");
      await me.tap(me.pick(await me.find(/^End this contribution/)));
      await me.find("Yes");
      const [, number = ""] = /Membership number (\d+)/.exec((await me.look()).dialogs.at(-1) ?? "") ?? [];
      this.#confirmPool(number);
      await me.tap("Yes");
      await sleep(1200);
    },
    "delete the pool": async () => {
      const { me } = this;
      await this.#openOwnPool();
      await me.tap(/^delete Delete pool/);
      await me.find("Yes");
      this.#phone.confirm(({ fact, value }) => fact.startsWith("pool.") && !value, BOTH);
      await me.tap("Yes");
      await sleep(1200);
    },
    "hand the phone to another member": () => this.#phone.handOver(),
  };

  isContent = () => this.#phone.changes > 2;

  readonly always = {
    "nothing changes that nobody has confirmed": () => this.#phone.findUnconfirmed(),
    "what people read to be on its way has arrived": async () => {
      const { facts = [], at } = this.#sent ?? {};
      this.#sent = undefined;
      if (!this.me.hasRead(/(nominees are|application is) on (their|its) way/, at)) return [];
      const truth = await this.#phone.truth();
      return facts.filter((fact) => !truth[fact]);
    },
  };

  readonly afterwards = {
    "nobody reads whom the other member has named": async () => {
      const other = await this.#phone.truth(this.#phone.other);
      // Whoever was named has read their own number, too.
      const isOwn = (number: string) =>
        number === numberOfMember(this.#phone.member) ||
        this.#phone.everHeld().some((fact) => fact.endsWith(number));
      return Object.keys(other)
        .flatMap((fact) => /^nominees\.(\d+)/.exec(fact)?.[1] ?? [])
        .filter((number) => !isOwn(number) && this.me.hasRead(new RegExp(number), this.#phone.since));
    },
    "pages show what the airline holds": async () => {
      const held = async (part: string) =>
        Object.entries(await this.#phone.truth())
          .filter(([fact, value]) => fact.startsWith(part) && value !== "created")
          .map(([fact]) => fact);
      const wrong: string[] = [];
      for (const [entry, part, end] of [
        ["Nominees", "nominees.", "My sponsors"],
        ["Family and friends pool", "pool.", "What holds for every pool"],
      ] as const) {
        await this.me.goHome();
        await this.#open(entry);
        await sleep(1500);
        const [text = ""] = (await this.me.look()).text.split(end);
        const shown = [...text.matchAll(/Membership number (\d+)/g)].map(([, number]) => `${part}${number}`);
        // The airline may have accepted somebody as the page was opened.
        const there = await held(part);
        if (shown.sort().join() !== there.sort().join())
          wrong.push(`${entry}: shown are ${shown}, there are ${there}`);
      }
      return wrong;
    },
  };

  /** Opens the pool of gold, to which silver only gives. Gold takes the phone back for this. */
  async #openOwnPool(): Promise<void> {
    if (this.#phone.member !== "gold") await this.#phone.handOver();
    await this.#open("Family and friends pool");
  }

  #open = (entry: string) => this.#phone.open("Points and vouchers", entry);

  /** Names somebody on the page that takes cards of several people and hands them in together. */
  async #nameSomebody(): Promise<void> {
    const { me } = this;
    const cards = me.chance(0.3) ? 2 : 1;
    for (let card = 1; card <= cards; card++) {
      if (card > 1) await me.tap("Add another nominee");
      await me.write("Membership number", me.pick(NUMBERS.filter((number) => !this.#named.has(number))));
      if (me.chance(0.2)) await this.#replaceSomebody();
      if (me.chance(0.4)) await me.tap(/^Also add this nominee/);
      await this.#chooseFiles();
      await me.tap("Save");
      await sleep(1000);
      // Some people look whether saving has worked.
      if (me.chance(0.7) && (await me.look()).controls.some(({ name }) => name === "Save"))
        await me.tap("Save");
    }
    if (cards > 1 && me.chance(0.4)) {
      await me.tap("Remove");
      await me.find("Keep");
      await me.tap("Remove");
    }
    await me.tap("Submit nominees");
    await me.find("Not yet");
    // Cards that aren't saved have no number at their head.
    const saved = [...(await me.look()).text.matchAll(/Nominee (\d{9})/g)].map(([, number = ""]) => number);
    for (const number of saved) {
      this.#named.add(number);
      this.#phone.confirm(({ fact, old }) => fact === `nominees.${number}` && !old);
      this.#confirmPool(number, "Family 50");
    }
    this.#sent = { facts: saved.map((number) => `nominees.${number}`), at: Date.now() };
    await me.tap("Submit");
    await sleep(1500);
  }

  async #replaceSomebody(): Promise<void> {
    const { me } = this;
    const nominees = Object.keys(await this.#phone.truth()).filter((fact) => fact.startsWith("nominees."));
    const replaced = me.pick(nominees);
    await me.tap(/^Type of request/);
    await me.tap("Replacement");
    await me.write("Number of the nominee to replace", replaced.replace("nominees.", ""));
    this.#phone.confirm(({ fact, value }) => fact === replaced && !value);
  }

  /**
   * Expects that somebody joins the pool, or leaves it without a `part` that they give. To whoever joins or leaves, all the
   * others come or go as well.
   */
  #confirmPool(number: string, part?: string): void {
    const isTheirs = (member: string) => numberOfMember(member) === number;
    this.#phone.confirm(
      ({ member, fact, value }) =>
        (fact === `pool.${number}` && value === part) ||
        (isTheirs(member) && fact.startsWith("pool.") && !value === !part),
      BOTH,
    );
  }

  /** Chooses a document for all that the page asks for. */
  async #chooseFiles(): Promise<void> {
    this.me.note("chooses documents");
    const fields = this.me.page.locator("main[data-covered=false] input[type=file]");
    for (const field of await fields.all()) await field.setInputFiles(DOCUMENT);
  }
}
