import { setTimeout as sleep } from "node:timers/promises";
import type { Frame } from "playwright-core";
import { beSignedIn } from "#scripts/storm/members";
import { payInSomeWay } from "#scripts/storm/payment";
import type { Sight } from "#scripts/storm/sight";
import { BrokenOff, type Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";
import type { CheckInTruth } from "#standin/checkin/check_ins_truth_service";

const LAST_NAME = "Marlow";
/** A family; two with a seat and a lounge to pay for; two days there and back; some who are checked in already. */
const BOOKINGS = ["GF6T2N", "GF6T2N", "GV3D7F", "GC3H8D", "GR8S3W", "GL2M7D"];

/** What the airline does to the flights, and another phone to the check-in. */
const CHANGES = ["direct", "elsewhere", "check in", "check out"];
/** What people look into on their way, and after it. */
const OTHERS =
  /^(Check my passport|Add: |Change: |Seat \d|Change seats|Extra services|Itinerary|Update information|Cancel check-in|\w+ Marlow|.*GBP)/;

/** Changes after which nobody can check in today. */
const LATE_CHANGES = ["move", "cancel"];

/** A pass, or a place on a flight: "Ada Marlow, ZQ17, 31A". */
const nameOf = ({ name, flight, seat }: Omit<CheckInTruth["places"][number], "isCheckedIn">): string =>
  [name, flight, seat].filter(Boolean).join(", ");

/** From check-in to the boarding passes, while the airline changes the flights and another phone checks in and out. */
export default class CheckInWalk implements Walk {
  readonly isAbout = /check-in/;
  readonly length = 10;
  readonly #reference: string;
  /** Whether somebody is a member. Members can have their passports checked online. */
  readonly #isMember: boolean;
  /** Whether the airline, another phone or people themselves have undone something. */
  #isChanged = false;
  #isTooLate = false;
  /** Whether people have found out that they can't check in today. */
  #knowsOfDelay = false;
  #hasPass = false;

  constructor(readonly me: Traveller) {
    me.throwAnew("booking");
    this.#reference = me.pick(BOOKINGS);
    this.#isMember = me.chance(0.4);
  }

  async begin(): Promise<void> {
    this.me.note(`has the booking ${this.#reference}`);
    await this.me.callAirline("/airline/desk/switches", { method: "PATCH", body: { formsNeeded: false } });
    if (this.#isMember) await beSignedIn(this.me, "gold");
  }

  readonly tasks = {
    "check in": async () => {
      if (this.me.chance(0.3))
        this.me.meanwhile(() => sleep(this.me.upTo(15_000)).then(() => this.#changeElsewhere()));
      if (this.me.chance(0.15)) await this.#refuseNext();
      await this.#lookUp();
      await this.#goOn();
      const { places } = await this.#truth();
      if (!this.#isChanged && !places.some(({ isCheckedIn }) => isCheckedIn))
        await this.me.complain("nobody reads that they're checked in who isn't", "nobody is");
    },
    "look at the boarding passes": async () => void (await this.#readPasses()),
    "send the boarding passes": async () => {
      const { me } = this;
      await me.tap(/Boarding passes$/);
      await me.tap(/^[A-Z]{3} - [A-Z]{3},/);
      await me.tap("Send by e-mail");
      await me.write("E-mail address", me.pick(["ada@example.com", "nobody@example.com"]));
      await me.tap("Send");
      await sleep(1500);
    },
    "things change elsewhere": () => this.#changeElsewhere(),
  };

  isContent = () => this.me.hasRead(/You're checked in/) || this.#hasPass || this.#knowsOfDelay;

  readonly afterwards = {
    "who is checked in has the pass, and nobody else": async () => {
      await this.#lookUp();
      const [passes, { places }] = [await this.#readPasses(), await this.#truth()];
      const due = places.filter(({ isCheckedIn }) => isCheckedIn).map(nameOf);
      return [
        ...due.filter((name) => !passes.includes(name)).map((name) => `no pass for ${name}`),
        ...passes.filter((name) => !due.includes(name)).map((name) => `a pass for ${name}`),
      ];
    },
    "passes are there without a network, too": async () => {
      const passes = await this.#readPasses();
      await this.me.setNetwork(false);
      await this.me.open();
      const kept = await this.#readPasses();
      await this.me.setNetwork(true);
      return passes.filter((name) => !kept.includes(name));
    },
    "no bill is paid twice, unless people have chosen to pay again": async () => {
      if (this.me.hasRead(/payment at check-in went through, too/)) return [];
      const { paid } = await this.#truth();
      return paid.filter((id, place) => paid.indexOf(id) < place);
    },
  };

  #truth = () => this.me.truth<CheckInTruth>(`check-ins/${this.#reference}`);

  async #lookUp(): Promise<void> {
    const { me } = this;
    await me.tap("Check in");
    await sleep(500);
    // Whoever has trips on the phone chooses from them, or looks up another one.
    const [first] = await me.find(/^(Check in with another booking|Booking reference)/);
    if (first?.name.startsWith("Check in with another booking")) await me.tap(first);
    await me.write("Booking reference", this.#reference);
    await me.write("Last name", LAST_NAME);
    await me.tap("Check in", { at: 0 });
    await me.find(/^go back from/);
    this.#knowsOfDelay = this.#isTooLate;
  }

  /** Takes whatever leads on, up to the confirmation. */
  async #goOn(): Promise<void> {
    const { me } = this;
    for (let steps = 0; steps < 30; steps++) {
      const sight = await me.look();
      const hosted = (address: RegExp) => me.page.frames().findLast((frame) => address.test(frame.url()));
      const payment = hosted(/\/check-in\/payment\?/);
      const documentCheck = hosted(/\/check\/[\w-]+$/);
      if (/Contact details We use these/.test(sight.dialogs.at(-1) ?? "")) await this.#tellContacts();
      else if (sight.dialogs.length) await me.answerDialog(sight);
      else if (payment) await this.#pay(payment);
      else if (documentCheck) await this.#endDocumentCheck(documentCheck);
      else if (sight.text.includes("Who is checking in?")) await this.#choose(sight);
      else if (sight.text.includes("You're checked in") && me.chance(0.5)) return;
      else await this.#leadOn(sight);
    }
    throw new BrokenOff("that was enough");
  }

  async #tellContacts(): Promise<void> {
    const { me } = this;
    await me.tap("Code");
    await me.tap(/^United Kingdom/);
    await me.write("Mobile number", "7700900199");
    await me.write("E-mail address", "kit@example.com");
    await me.tap("Save");
  }

  async #choose(sight: Sight): Promise<void> {
    const { me } = this;
    const named = (name: RegExp) => sight.controls.filter((control) => name.test(control.name));
    const left = named(/Marlow/).filter(({ isOn }) => !isOn);
    const [next] = named(/^Continue$/);
    const others = named(/^(Pay for extras|Boarding passes|more)$/);
    if (left.length && (!next || me.chance(0.5))) await me.tap(me.pick(left));
    else if (next) await me.tap(next);
    else if (others.length) await me.tap(me.pick(others));
    else await me.wait(sight);
  }

  async #leadOn(sight: Sight): Promise<void> {
    const { me } = this;
    const named = (name: RegExp) => sight.controls.filter((control) => name.test(control.name));
    if (named(/^My trips$/).length) throw new BrokenOff("home again");
    if (sight.route === "/check_in_detail") return me.goBack();
    this.#isChanged ||= sight.title === "Cancel check-in";
    const [details] = named(/^More Button$/);
    if (details && me.chance(0.1)) return me.tap(details);
    const others = named(OTHERS).filter(({ isOn }) => !isOn);
    const [next] = named(/^(Next|Check in$|Continue|Confirm|Save|Pay|Try again|Done|Back to your journeys)/);
    if (others.length && (!next || me.chance(0.35))) await me.tap(me.pick(others));
    else if (next) await me.tap(next);
    else await me.wait(sight);
  }

  async #pay(page: Frame): Promise<void> {
    const { pathname, search } = new URL(page.url());
    await payInSomeWay(this.me, page, () =>
      this.me.callAirline(`${pathname}/OK${search}`, { method: "POST", site: "pay" }),
    );
  }

  /** Ends the check of a document: it passes, fails, or ends without a result. Some leave it. */
  async #endDocumentCheck(page: Frame): Promise<void> {
    const { me } = this;
    if (me.chance(0.2)) return me.goBack();
    // The page of the check may be on its way, or have just gone.
    const buttons = page.getByRole("button");
    const names = await buttons.allInnerTexts().catch(() => []);
    if (!names.length) return sleep(500);
    const name = me.pick(names);
    me.note(`at the check of documents: "${name}"`);
    const button = page.getByRole("button", { name, exact: true });
    await button.tap({ timeout: 3000 }).catch(() => me.note("  that can't be"));
    await sleep(1500);
  }

  /** The airline refuses the next check-in, and says why. */
  async #refuseNext(): Promise<void> {
    this.me.note("@ the airline will refuse a check-in");
    const errors = [{ code: "600034", message: "Come to the desk" }];
    const refusal = { path: "/check-in/journey/*/acceptance", status: 400, body: { errors }, once: true };
    await this.me.callAirline("/airline/desk/answers", { method: "POST", body: refusal });
  }

  /** What people hold out at the gate: passes with a code. */
  async #readPasses(): Promise<readonly string[]> {
    const { me } = this;
    const passes: string[] = [];
    await me.goHome();
    await me.tap(/Boarding passes$/);
    await sleep(1000);
    // On a busy machine the passes take their time.
    const journeys = await me.find(/^[A-Z]{3} - [A-Z]{3},/, { within: 4000 }).catch(() => []);
    for (const { name } of journeys) {
      await me.tap(name);
      await sleep(2000);
      const texts = await me.page
        .locator("main[data-covered=false] article", {
          has: me.page.getByLabel("Boarding pass", { exact: true }),
        })
        .allTextContents();
      for (const text of texts) {
        const [name] = /\w+ Marlow/.exec(text) ?? [];
        // Members have other trips, too.
        if (!name) continue;
        const [flight = ""] = /ZQ\d+/.exec(text) ?? [];
        const [, seat] = /Seat\s*(\d+[A-Z])/.exec(text) ?? [];
        passes.push(nameOf({ name, flight, seat }));
      }
      await me.goBack();
    }
    this.#hasPass ||= !!passes.length;
    me.note(`  has passes: ${passes.join("; ") || "none"}`);
    return passes;
  }

  async #changeElsewhere(): Promise<void> {
    const { me } = this;
    const change = me.pick(me.chance(this.isContent() ? 0.3 : 0.05) ? LATE_CHANGES : CHANGES);
    this.#isChanged = true;
    this.#isTooLate ||= LATE_CHANGES.includes(change);
    me.note(`@ the airline, or another phone: ${change}`);
    if (change.startsWith("check"))
      return this.#checkElsewhere(change === "check in").catch(({ message }) => me.note(`  ${message}`));
    const body = { reference: this.#reference, lastName: LAST_NAME, change };
    await me.callAirline("/manage-booking/change", { method: "POST", site: "www", body });
  }

  /** Has another phone check everybody in for the first journey, or out. */
  async #checkElsewhere(isCheckingIn: boolean): Promise<void> {
    const headers: Record<string, string> = {};
    const call = <Answer>(method: string, path: string, body?: unknown) =>
      this.me.callAirline<Answer>(`/airline/engine/${path}`, { method, headers, body });
    const token = { grant_type: "client_credentials" };
    const { access_token } = await call<{ access_token: string }>("POST", "security/oauth2/token", token);
    headers["api-token"] = `Bearer ${access_token}`;
    const booking = { orderLocator: this.#reference, lastName: LAST_NAME };
    const { data } = await call<{ data: { id: string }[] }>("POST", "check-in/journey", booking);
    const journey = `check-in/journey/${data[0]?.id}`;
    if (isCheckingIn) await call("PATCH", `${journey}/acceptance`);
    else await call("DELETE", `${journey}/cancel`, { checkInTravelerIds: [] });
  }
}
