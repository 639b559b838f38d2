import { setTimeout as sleep } from "node:timers/promises";
import type { Browser, BrowserContext, Frame, Page } from "playwright-core";
import { comeAsRegular } from "#scripts/journey";
import { AIRLINE_DOMAIN } from "#standin/hosts";
import { type AirlineCall, callAirline } from "./airline";
import { awaitAnswer, hasAnswered } from "./answer";
import { diceOf } from "./dice";
import { Network } from "./network";
import { type Control, hearNews, lookAround, type Sight } from "./sight";

/** Ends a task before its end: people are elsewhere now. */
export class BrokenOff extends Error {}

export class AppClosed extends BrokenOff {}

/** The place of a walk. */
export interface Surroundings {
  /** The address of the built app. */
  readonly address: string;
  /** The kinds of faults that don't happen, such as "late", and "close" for an app that nobody closes. */
  readonly without: readonly string[];
  /** Hears of each step. */
  readonly tell?: ((line: string) => void) | undefined;
}

/** How long people wait, in milliseconds: they outlast a late answer. */
const PATIENCE = 7000;

/** How long people wait between two taps, in milliseconds. Those that follow more quickly are held back by the app. */
const SLOW_TAP = 560;

/**
 * Somebody impatient with a phone, who uses the app by what is in sight. Walks say what they do; chance decides what comes in
 * between: double taps, the back key, an end of the app, a while without a network.
 */
export class Traveller {
  /** What has happened, line by line, each with its second. */
  readonly trace: string[] = [];
  /** The texts that stood before their eyes, and when. */
  readonly read: { readonly at: number; readonly text: string }[] = [];
  /** The names of the pages that they have seen. */
  readonly pages = new Set<string>();
  readonly complaints = new Set<string>();
  picture: Uint8Array | undefined;
  readonly network: Network;
  page!: Page;
  /** Whether something comes in between their steps. */
  isImpatient = false;
  readonly #start = Date.now();
  readonly #events: Promise<unknown>[] = [];
  readonly #browserId: string;
  #context!: BrowserContext;
  #dice = diceOf("");
  #tappedAt = 0;
  #patience = { title: "", until: 0 };

  constructor(
    readonly seed: string,
    readonly surroundings: Surroundings,
  ) {
    this.#browserId = `${seed.replace(/\W/g, "-")}-${this.#start.toString(36)}`;
    this.network = new Network(seed, surroundings.without, (text) => this.note(text));
  }

  async arrive(browser: Browser): Promise<void> {
    this.#context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      isMobile: true,
      hasTouch: true,
      locale: "en-GB",
      reducedMotion: "reduce",
    });
    await this.#context.addCookies([
      { name: "airline", value: this.#browserId, domain: `.${AIRLINE_DOMAIN}`, path: "/" },
    ]);
    await hearNews(this.#context);
    await this.network.carry(this.#context);
    await this.open();
    // The first start on a busy machine takes its time.
    await this.find("Let's go", { within: 30_000 });
    await this.tap("Let's go");
  }

  async leave(): Promise<void> {
    await this.#context.close().catch(() => {});
  }

  note(text: string): void {
    const seconds = ((Date.now() - this.#start) / 1000).toFixed(1);
    const line = `${seconds.padStart(6)} ${text}`;
    this.trace.push(line);
    this.surroundings.tell?.(line);
  }

  /** Notes that a rule doesn't hold. */
  async complain(rule: string, what: string): Promise<void> {
    const complaint = `${rule}: ${what}`;
    if (this.complaints.has(complaint)) return;
    this.complaints.add(complaint);
    this.note(`!! ${complaint}`);
    this.picture ??= await this.page.screenshot().catch(() => undefined);
  }

  // Chance

  /** Lets chance go by another name from here on: what went otherwise before changes nothing. */
  throwAnew(name: string): void {
    this.#dice = diceOf(`${this.seed} ${name}`);
  }

  chance = (share: number): boolean => this.#dice() < share;
  upTo = (most: number): number => this.#dice() * most;

  pick<T>(list: readonly T[]): T {
    if (!list.length) throw new BrokenOff("there is nothing to choose from");
    return list[Math.floor(this.#dice() * list.length)] as T;
  }

  // Eyes

  async look(): Promise<Sight> {
    const sight = await lookAround(this.page).catch(() => undefined);
    if (!sight) return { route: "", title: "", text: "", dialogs: [], controls: [] };
    if (sight.route) this.pages.add(sight.route);
    if (sight.text !== this.read.at(-1)?.text) this.read.push({ at: Date.now(), text: sight.text });
    return sight;
  }

  /** Whether they have read such words, ever or in a certain time. */
  hasRead(words: RegExp, since = 0, until = Number.POSITIVE_INFINITY): boolean {
    return this.read.some(({ at, text }) => at >= since && at < until && words.test(text));
  }

  /** Waits until there is something of this name to tap. */
  async find(name: string | RegExp, { within = PATIENCE } = {}): Promise<readonly Control[]> {
    const end = Date.now() + within;
    for (;;) {
      const sight = await this.look();
      const found = sight.controls.filter((one) =>
        name instanceof RegExp ? name.test(one.name) : name === one.name,
      );
      if (found.length) return found;
      if (Date.now() > end) throw new BrokenOff(`there is no ${name} on "${sight.title}"`);
      const retry = sight.controls.find((one) => one.name === "Try again");
      if (sight.dialogs.length) await this.answerDialog(sight);
      else if (retry) await this.tap(retry);
      await sleep(160);
    }
  }

  /** The hosted page that lies on top, once its address matches. */
  async hostedPage(address: RegExp, { within = PATIENCE } = {}): Promise<Frame> {
    const end = Date.now() + within;
    for (;;) {
      const frame = this.page.frames().findLast((one) => address.test(one.url()));
      if (frame) return frame;
      if (Date.now() > end) throw new BrokenOff(`no page of ${address} has opened`);
      const sight = await this.look();
      if (sight.controls.some(({ isInDialog }) => isInDialog)) await this.answerDialog(sight);
      await sleep(150);
    }
  }

  // Hands

  /** Taps a control. Of several with this name, the last one, or the one `at` a place. */
  async tap(name: string | RegExp | Control, { at = -1 } = {}): Promise<void> {
    const isControl = typeof name === "object" && "mark" in name;
    const control = isControl ? name : (await this.find(name)).at(at);
    if (!control) return;
    this.note(`taps "${control.name.slice(0, 80)}"`);
    await sleep(this.#tappedAt + SLOW_TAP - Date.now());
    const tabs = this.#context.pages().length;
    const isDouble = this.isImpatient && this.chance(0.08);
    if (isDouble) this.note("  twice");
    await this.#touch(control, isDouble ? 2 : 1);
    await this.#comeInBetween();
    if (isDouble || (await this.#isAnswered(tabs))) return;
    // A tap may have gone astray.
    this.note("  once more, since nothing happens");
    await this.#touch(control);
    if (await this.#isAnswered(tabs)) return;
    await this.complain("a button does something", `not "${control.name}" on "${(await this.look()).title}"`);
  }

  async #touch({ mark }: Control, times = 1): Promise<void> {
    const place = await this.page.evaluate(bringIntoSight, mark).catch(() => undefined);
    if (place) {
      await awaitAnswer(this.page, mark);
      const { touchscreen } = this.page;
      // All taps are sent at once: more slowly, the next would be meant for what lies there by then.
      const taps = Array.from({ length: times }, () => touchscreen.tap(place.x, place.y));
      await Promise.allSettled(taps);
    }
    this.#tappedAt = Date.now();
  }

  /**
   * Whether people have an answer to their last tap. They see something of it, read it in another tab than the `tabs` before,
   * or the airline is still being asked.
   */
  #isAnswered = async (tabs: number): Promise<boolean> =>
    (await hasAnswered(this.page)) || this.#context.pages().length > tabs || this.network.isBusy;

  async write(label: string | RegExp, text: string): Promise<void> {
    this.note(`writes "${text}" as ${label}`);
    const field = this.page.getByLabel(label, { exact: true }).last();
    await field.fill(text, { timeout: PATIENCE }).catch(() => {
      throw new BrokenOff(`nobody can write the ${label}`);
    });
    await this.look();
  }

  /** Waits where nothing leads on. People are patient for a while, then they go back. */
  async wait({ title }: Sight): Promise<void> {
    const isSame = this.#patience.title === title && Date.now() < this.#patience.until + 2000;
    if (!isSame) {
      this.note(`waits on "${title}"`);
      this.#patience = { title, until: Date.now() + 6000 };
    }
    if (Date.now() < this.#patience.until) return sleep(500);
    this.#patience.until = 0;
    await this.goBack();
  }

  /** Loads a page anew, as by pulling it down. */
  async refresh(): Promise<void> {
    const button = this.page.getByRole("button", { name: "Refresh" }).last();
    await button.dispatchEvent("click", {}, { timeout: 1000 }).catch(() => {});
    await sleep(1500);
  }

  async goBack(): Promise<void> {
    this.note("goes back");
    await this.page.evaluate(() => history.back()).catch(() => {});
    await sleep(500);
  }

  /** Answers a dialog. Most people take what leads on; while they are impatient, some take anything. */
  async answerDialog(sight: Sight): Promise<void> {
    const { dialogs, controls } = sight;
    const answers = controls.filter(({ isInDialog }) => isInDialog);
    // The dialog may only say that something loads.
    if (!answers.length) return this.isImpatient && this.chance(0.2) ? this.goBack() : this.wait(sight);
    this.note(`  reads "${dialogs.at(-1)?.slice(0, 140)}"`);
    const usual =
      answers.find(({ name }) =>
        /^(OK|No, continue|Keep my fare|Continue|Confirm|Yes|Save|Select|Pay again)/.test(name),
      ) ?? answers.find(({ name }) => /^(Cancel|Close|No)$/.test(name));
    const isUsual = usual && (!this.isImpatient || this.chance(0.7));
    await this.tap(isUsual ? usual : this.pick(answers));
  }

  /** Ends the app and starts it anew, by its icon or by a link. */
  async open(link = ""): Promise<void> {
    const before = this.page;
    this.page = await this.#context.newPage();
    await comeAsRegular(this.page);
    await this.page.addInitScript(tellOfNetwork, this.network.isUp);
    this.page.on("pageerror", ({ message, stack }) => {
      // Hosted pages have errors of their own.
      const isApps = stack?.includes(new URL(this.surroundings.address).host);
      if (isApps) void this.complain("no error goes uncaught", message);
    });
    this.page.on("console", (message) => {
      const [, text] = /^SAID (.*)/.exec(message.text()) ?? [];
      if (!text) return;
      this.read.push({ at: Date.now(), text });
      this.note(`   " ${text.slice(0, 260)}`);
    });
    await before?.close();
    await this.page.goto(new URL(link, this.surroundings.address).href).catch(() => {});
    await sleep(1200);
  }

  /** They start the app again after a while. Until the end of the walk, its clock stays ahead. */
  async comeBackLater(minutes: number): Promise<void> {
    this.note(`--- ${minutes} minutes later`);
    await this.#context.addInitScript(putForward, minutes * 60_000);
    await this.open();
  }

  async closeApp(): Promise<void> {
    if (this.surroundings.without.includes("close")) return;
    this.note("closes the app");
    await this.open();
    throw new AppClosed("the app was closed");
  }

  /** Closes whatever lies above the home page. */
  async goHome(): Promise<void> {
    for (let tries = 0; tries < 20; tries++) {
      const sight = await this.look();
      const home = sight.controls.find(({ name }) => name === "Home");
      const cross = sight.controls.find(({ name }) => /^close /i.test(name));
      // Not every sheet has an answer that closes it.
      if (sight.dialogs.length && tries % 3 < 2) await this.answerDialog(sight);
      else if (home) return this.#touch(home);
      else if (cross && tries % 3 < 2) await this.tap(cross);
      else await this.goBack();
      await sleep(500);
    }
    await this.complain("there is a way home", `not from "${(await this.look()).title}"`);
    await this.open();
  }

  // What comes in between

  async #comeInBetween(): Promise<void> {
    await sleep(150);
    if (!this.isImpatient) return;
    await sleep(this.upTo(this.chance(0.15) ? 2500 : 350));
    const event = this.upTo(1);
    if (event < 0.02) await this.closeApp();
    else if (event < 0.04) await this.goBack();
    else if (event < 0.06) this.loseNetwork(1500 + this.upTo(6000));
  }

  loseNetwork(milliseconds: number): void {
    if (!this.network.isUp || this.surroundings.without.includes("offline")) return;
    this.meanwhile(async () => {
      await this.setNetwork(false);
      await sleep(milliseconds);
      await this.setNetwork(true);
    });
  }

  async setNetwork(isUp: boolean): Promise<void> {
    this.note(isUp ? "= the network is back" : "= no network");
    this.network.isUp = isUp;
    await this.page.evaluate(tellOfNetwork, isUp).catch(() => {});
  }

  /** Lets something go on while they use the app. It has come to its end before it gets calm. */
  meanwhile(event: () => Promise<unknown>): void {
    this.#events.push(event().catch(({ message }: Error) => this.note(`  ${message}`)));
  }

  async meanwhileIsOver(): Promise<void> {
    await Promise.all(this.#events);
  }

  /** The truth about something, such as "orders", as the airline knows it. */
  truth<T>(about: string): Promise<T> {
    return this.callAirline(`/airline/desk/truth/${about}`);
  }

  /** Calls one of the airline's sites in the place of the bank, of another phone or of the airline itself. */
  async callAirline<T>(path: string, call: AirlineCall = {}): Promise<T> {
    const { port } = new URL(this.surroundings.address);
    return (await callAirline(port, this.#browserId, path, call)) as T;
  }
}

/** Finds the middle of what was marked at the last look. Runs in the page. */
async function bringIntoSight(mark: number): Promise<{ x: number; y: number } | undefined> {
  const element = document.querySelector(`[data-mark="${mark}"]`);
  if (!element) return undefined;
  const before = element.getBoundingClientRect();
  const hit = document.elementFromPoint(before.x + before.width / 2, before.y + before.height / 2);
  if (!hit || !(element.contains(hit) || hit.contains(element))) {
    element.scrollIntoView({ block: "center", inline: "center", behavior: "instant" });
    await new Promise((done) => setTimeout(done, 200));
  }
  const { x, y, width, height } = element.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
}

/** Puts the page's clock forward. Runs in the page. */
function putForward(milliseconds: number): void {
  const { now } = Date;
  Date.now = () => now() + milliseconds;
}

/** Tells the page of its network. Runs in the page. The app's own files are on the phone, so the browser itself stays online. */
function tellOfNetwork(isUp: boolean): void {
  Object.defineProperty(navigator, "onLine", { get: () => isUp, configurable: true });
  dispatchEvent(new Event(isUp ? "online" : "offline"));
}
