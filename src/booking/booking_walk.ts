import { setTimeout as sleep } from "node:timers/promises";
import type { Frame } from "playwright-core";
import { openSearch, type Party, searchFlights } from "#scripts/storm/flight_search";
import { beSignedIn, endSession, signOut } from "#scripts/storm/members";
import { fillInPassengers } from "#scripts/storm/passengers";
import { payInSomeWay } from "#scripts/storm/payment";
import type { Sight } from "#scripts/storm/sight";
import { AppClosed, BrokenOff, type Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";
import type { OrderTruth } from "#standin/booking/orders_truth_service";

/** Texts after which people know that they have paid. */
const SAYS_PAID =
  /Your booking is confirmed|on hold You('ve)? paid|(^|[.!] )Your payment (for the other trip )?went through|has been paid|We have your payment/;

/** Texts after which people know that they may pay twice, if they have read one shortly before the money arrived. */
const WARNS = new RegExp(`${SAYS_PAID.source}|may still go through|have paid twice|may pay twice`);
const SHORTLY = 30_000;

const EXTRAS = /^(Seats|Extra baggage|Premium bundle|Order a meal|Lounges|Fast track|Train|Time to think)/;
/** The days to travel, and whoever has a seat, a lounge or a meal to choose for. */
const CHOICES = /^(\w{3} \d+ \w{3}\b.*, [A-Z]{3} \d|Seat \d|add \d|\w+ (Marsh|Ashworth), )/;
/**
 * The controls that some tap on their way, only to look and go back. The trip summary has an amount that opens the details of
 * the price.
 */
const ASIDE =
  /^(Flight details|Trip details|Seat map|Price details|Passenger|Extra services [A-Z]{3}|[A-Z]{3} [\d.,]+$)/;
const LEADS_ON =
  /^(Continue|Confirm|Review and pay|Confirm and pay|Skip to pay|Add passenger details|Next|OK|Try again)/;

const MEMBER = "gold";
const OF_MEMBER = /Ashworth/i;

/**
 * A booking from the flights to the tickets, with extras, and through all the ways in which a payment can end. Half of the
 * people are members, and some aren't alone.
 */
export default class BookingWalk implements Walk {
  readonly isAbout = /booking\/(orders|carts)|trips/;
  readonly length = 12;

  /** The place of the flight that people want, the same each time. */
  readonly #flight: number;
  readonly #isMember: boolean;
  #party: Party;
  /** Whether the member has left the phone to a guest. */
  #hasLeft = false;
  /** The text of the page of the passengers, and of the last one before the payment. */
  #passengers = "";
  #summary = "";
  #isBackLater = false;
  /**
   * The bookings that people have gone to pay for in My Trips, and those that members have lost with the app. The airline keeps them for
   * as long as it says there.
   */
  readonly #wanted: string[] = [];
  /** Those of them that "My trips" surely has. */
  readonly #promised: OrderTruth[] = [];
  #hasLostSession = false;

  constructor(readonly me: Traveller) {
    me.throwAnew("flight");
    this.#flight = Math.floor(me.upTo(4));
    this.#isMember = me.chance(0.5);
    this.#party = me.pick(this.#isMember ? ["alone", "couple", "family"] : ["alone", "alone", "couple"]);
  }

  async begin(): Promise<void> {
    this.me.note(`${this.#isMember ? "a member" : "a guest"}, ${this.#party}`);
    // Some people see their cart before they enter the passengers.
    const body = { cartAfterFlights: this.me.chance(0.3) };
    await this.me.callAirline("/airline/desk/switches", { method: "PATCH", body });
    if (this.#isMember) await beSignedIn(this.me, MEMBER);
  }

  readonly tasks = {
    "book a trip": async () => {
      const { me } = this;
      if (this.#isMember) await this.#beMemberOrLeave();
      if (me.chance(0.2)) await searchFlights(me, this.#party);
      else await me.open(`booking_dsp_entry?simulatorId=${this.#pickSearch()}`);
      await me.find(/^(Select fare family|Continue|Try again)/, { within: 8000 });
      const before = (await this.#orders()).map(({ id }) => id);
      await this.#goOn().catch(async (end) => {
        const made = (await this.#orders()).find((order) => isHeld(order) && !before.includes(order.id));
        if (made && this.#isMember && end instanceof AppClosed) {
          this.#wanted.push(made.id);
          if (!this.#hasLeft && !this.#hasLostSession) this.#promised.push(made);
        }
        throw end;
      });
    },
    "pay for what is in My Trips": async () => {
      await this.#openMyTrips();
      const ways = await this.me.find("Pay now", { within: 1000 });
      const way = this.me.pick(ways);
      // Whoever taps here wants the trip, also if the site doesn't open.
      const unpaid = await this.#cards().filter({ hasText: "Pay now" }).allInnerTexts();
      const wanted = unpaid[ways.indexOf(way)] ?? "";
      this.#wanted.push(wanted);
      await this.me.tap(way);
      const site = await this.me.hostedPage(/manage-booking/);
      this.#promised.push(
        ...(await this.#orders()).filter((order) => isHeld(order) && wanted.includes(order.id)),
      );
      await site
        .getByRole("button", { name: "Pay for the booking" })
        .tap({ timeout: 4000 })
        .catch(() => this.me.note("  can't pay there"));
      await sleep(1000);
      // The site for managing bookings says by itself that the trip is paid.
      if ((await this.#paid()).length) this.me.read.push({ at: Date.now(), text: "has been paid" });
    },
  };

  isContent = () => this.me.hasRead(SAYS_PAID);

  readonly always = {
    "nobody reads that they have paid who hasn't": async () =>
      this.isContent() && !(await this.#paid()).length ? ["nothing has been paid"] : [],
  };

  readonly afterwards = {
    "nobody pays twice without having read so": async () => {
      const paid = (await this.#orders()).flatMap((order) =>
        order.payments.slice(-1).map(({ at }) => ({ ...order, at })),
      );
      paid.sort((one, other) => one.at - other.at);
      return paid.flatMap((order, place) =>
        paid
          .slice(place + 1)
          .filter(
            (other) => isSameTrip(order, other) && !this.me.hasRead(WARNS, order.at - SHORTLY, other.at),
          )
          .map((other) => `${order.id}, then ${other.id}`),
      );
    },
    "what is paid isn't deleted": async () =>
      (await this.#paid()).filter((order) => this.#isLost(order)).map(({ id }) => id),
    "what is paid has its tickets": async () =>
      (await this.#paid())
        .filter(({ goneAt, confirmations }) => !goneAt && !confirmations)
        .map(({ id }) => id),
    "what is paid is in My Trips, and wants no money": async () => {
      const trips = await this.#myTrips();
      return (await this.#paid())
        .filter(({ goneAt, isOnHold }) => !goneAt && !isOnHold)
        .filter(({ id }) => !trips.some((trip) => trip.includes(id) && !/Pay (now|within)/.test(trip)))
        .map(({ id }) => id);
    },
    "people can look for another trip": async () => {
      await openSearch(this.me);
      return [];
    },
    "a quarter of an hour later, the airline holds nothing that people have given up, and nobody is asked for money for it":
      async () => {
        await this.#comeBackLater();
        const orders = (await this.#orders()).filter(
          ({ id }) => !this.#wanted.some((text) => text.includes(id)),
        );
        const held = orders.filter((order) => isHeld(order) && !order.isUnread);
        const trips = (await this.#myTrips()).filter((trip) => /Pay (now|within)/.test(trip));
        // Members have others, too.
        const wanted = trips.filter((trip) =>
          orders.some(({ id, isOnHold, isUnread }) => trip.includes(id) && !isOnHold && !isUnread),
        );
        return [...held.map(({ id }) => `${id} is held`), ...wanted.map((trip) => `"My trips" has ${trip}`)];
      },
    'what members have lost with the app, or gone to pay for, lives for as long as "My trips" says, unless they book it again':
      async () => {
        await this.#comeBackLater();
        const orders = await this.#orders();
        return this.#promised
          .filter(({ id }) => orders.find((order) => order.id === id)?.goneAt)
          .filter((gone) => !orders.some((order) => order.id !== gone.id && isSameTrip(gone, order)))
          .map(({ id }) => `${id} is gone`);
      },
  };

  async #comeBackLater(): Promise<void> {
    if (!this.#isBackLater) await this.me.comeBackLater(16);
    this.#isBackLater = true;
  }

  #orders = () => this.me.truth<OrderTruth[]>("orders");
  #paid = async () => (await this.#orders()).filter(({ payments }) => payments.length);

  /**
   * Whether a paid order is lost. Whoever has read that money may be on its way, and says it isn't, gets another order
   * in the place of that one.
   */
  #isLost({ goneAt, payments }: OrderTruth): boolean {
    if (!goneAt) return false;
    const wasPaid = payments.some(({ at }) => at < goneAt);
    return wasPaid || !this.me.hasRead(/may still go through/, 0, goneAt);
  }

  /** The search of this party. Some would also fly two weeks later, or don't mind the days. */
  #pickSearch(): string {
    if (this.me.chance(0.75)) return this.#party;
    return this.me.pick(["alonelater", `${this.#party}flexible`]);
  }

  /**
   * Keeps the member signed in. Some sign out and leave the phone to a guest, who flies alone. For others, the session ends
   * while they book.
   */
  async #beMemberOrLeave(): Promise<void> {
    const { me } = this;
    this.#hasLeft ||= me.chance(0.1);
    if (this.#hasLeft) {
      this.#party = "alone";
      return signOut(me);
    }
    await beSignedIn(me, MEMBER);
    if (!me.chance(0.2)) return;
    this.#hasLostSession = true;
    me.meanwhile(() => sleep(me.upTo(30_000)).then(() => endSession(me)));
  }

  /** Taps whatever leads on, to the payment and beyond. */
  async #goOn(): Promise<void> {
    const { me } = this;
    const start = Date.now();
    for (let steps = 0; steps < 60 && !me.hasRead(SAYS_PAID, start); steps++) {
      const sight = await me.look();
      if (sight.title && sight.title !== "Payment") this.#summary = sight.text;
      if (sight.title === "Passengers") this.#passengers = sight.text;
      const payment = me.page.frames().findLast((frame) => /\/booking\/\w+\/payment/.test(frame.url()));
      if (sight.dialogs.length) await me.answerDialog(sight);
      else if (payment) await this.#pay(payment);
      else if (sight.title === "Passengers")
        await fillInPassengers(me, sight, me.chance(0.4) ? "Skip to pay" : "Continue");
      else await this.#leadOn(sight);
    }
  }

  async #leadOn(sight: Sight): Promise<void> {
    const { me } = this;
    const named = (name: RegExp) => sight.controls.filter((control) => name.test(control.name));
    if (named(/^My trips$/).length) throw new BrokenOff("home again");
    const extra = sight.title === "Extra services" ? named(EXTRAS) : named(CHOICES);
    const next = named(LEADS_ON)[0];
    const fares = named(/^Economy (Light|Value|Flex)$/);
    const flight = named(/^Select fare family/)[this.#flight];
    const aside = named(ASIDE);
    if (aside.length && me.chance(0.12)) {
      await me.tap(me.pick(aside));
      await sleep(1000);
      await me.look();
      return me.goBack();
    }
    if (extra.length && (!next || me.chance(0.4))) await me.tap(me.pick(extra));
    else if (next) await me.tap(next);
    else if (fares.length) await me.tap(me.pick(fares));
    else if (flight) await me.tap(flight);
    else await me.wait(sight);
  }

  async #pay(page: Frame): Promise<void> {
    const [, bill] = /([A-Z]{3} [\d.,]+) for your order/.exec(await page.locator("body").innerText()) ?? [];
    if (bill && !this.#summary.includes(bill))
      await this.me.complain(
        "the bill is what people have read",
        `${bill} after ${this.#summary.slice(-300)}`,
      );
    await this.#compareOrder(page);
    const number = await page
      .locator("form")
      .first()
      .getAttribute("data-bill", { timeout: 2000 })
      .catch(() => null);
    await payInSomeWay(this.me, page, () => {
      const path = `${new URL(page.url()).pathname.replace(/payment$/, "paid")}?by=Pay&bill=${number ?? 0}`;
      return this.me.callAirline(path, { method: "POST", site: "pay" });
    });
  }

  async #compareOrder(page: Frame): Promise<void> {
    const { me } = this;
    const order = (await this.#orders()).find(({ id }) => page.url().includes(id));
    const unread = order?.travellers.filter((name) => !this.#passengers.includes(name)) ?? [];
    if (unread.length) await me.complain("an order is for those whom people have entered", unread.join());
    if (this.#hasLeft && OF_MEMBER.test(`${order?.travellers} ${order?.email}`))
      await me.complain("a guest's order has nothing of a member who has left", `${order?.id}`);
  }

  /** The text of each card. What members have booked is in their account. */
  async #myTrips(): Promise<readonly string[]> {
    if (this.#isMember) await beSignedIn(this.me, MEMBER);
    await this.#openMyTrips();
    return this.#cards().allInnerTexts();
  }

  #cards = () => this.me.page.locator("main[data-covered=false] article");

  async #openMyTrips(): Promise<void> {
    const { me } = this;
    await me.tap("My trips");
    await me.refresh();
    for (let tries = 0; tries < 4; tries++) {
      const more = (await me.look()).controls.find(({ name }) => name === "Load more");
      if (!more) return;
      await me.tap(more);
      await sleep(400);
    }
  }
}

const isHeld = ({ goneAt, payments }: OrderTruth): boolean => !goneAt && !payments.length;

const isSameTrip = (one: OrderTruth, other: OrderTruth): boolean =>
  one.flights.some((flight) => other.flights.includes(flight)) &&
  one.travellers.some((traveller) => other.travellers.includes(traveller));
