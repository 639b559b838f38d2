import { setTimeout as sleep } from "node:timers/promises";
import { beSignedIn, openFromMenu } from "#scripts/storm/members";
import { payInSomeWay } from "#scripts/storm/payment";
import type { Traveller } from "#scripts/storm/traveller";
import { findWrongBalance } from "#scripts/storm/vouchers";
import type { Walk } from "#scripts/storm/walk";
import type { PurchasesTruth } from "#standin/loyalty/purchases_truth_service";

const MEMBER = "gold";
/** The membership number of "silver", whom "gold" has nominated. */
const FRIEND = "800391558";
/**
 * What tells people of a payment. Whoever has read it, if need be shortly before, knows that the payment has arrived or still
 * may.
 */
const TELLS_OF_PAYMENT =
  /Your order is complete|payment (for points )?has arrived|may still arrive|can still arrive|whether your payment has arrived/;

/** What each service asks for before people can pay, by the service's name. */
const SERVICES: Readonly<Record<string, (me: Traveller) => Promise<void>>> = {
  "Buy points": async (me) => {
    await me.tap(/^Choose a range/);
    await me.tap(/^1,000 to 10,000 points/);
  },
  "Buy elite points": async () => {},
  "Gift points": (me) => me.write("Membership number", FRIEND),
  "Transfer points": async (me) => {
    await me.tap(/^Choose a nominee/);
    await me.tap(new RegExp(FRIEND));
  },
  "Extend points": async () => {},
  "Reactivate points": async () => {},
};

/** Pays for points of all kinds, with sessions that end. */
export default class PointsWalk implements Walk {
  readonly isAbout = /member\/points/;
  readonly length = 12;
  #wish = "";

  constructor(readonly me: Traveller) {}

  async begin(): Promise<void> {
    this.me.throwAnew("wish");
    this.#wish = this.me.pick(Object.keys(SERVICES));
    await beSignedIn(this.me, MEMBER);
  }

  readonly tasks = {
    "pay for the points that they have come for": () => this.#payFor(this.#wish),
    "pay for other points": () => this.#payFor(this.me.pick(Object.keys(SERVICES))),
  };

  isContent = async () => (await this.#orders()).some(({ isComplete }) => isComplete);

  readonly always = {
    "nobody reads that an order is complete that isn't": async () => {
      const isTold = this.me.hasRead(/Your order is complete/);
      return isTold && !(await this.isContent()) ? ["none is complete"] : [];
    },
  };

  readonly afterwards = {
    "who has paid has the points": async () => {
      await beSignedIn(this.me, MEMBER);
      const orders = await this.#orders();
      return orders.filter(({ paidAt, isComplete }) => paidAt.length && !isComplete).map(({ id }) => id);
    },
    "the shop for vouchers tells how many points there are": async () => {
      await this.#open("Vouchers");
      return findWrongBalance(this.me, await this.#truth());
    },
    "people read how their orders stand": async () => {
      await this.#open("Point orders");
      await sleep(3000);
      const { text } = await this.me.look();
      const isToldComplete = (id: string) => new RegExp(`Completed ((?!PO-).)*${id}`).test(text);
      const orders = await this.#orders();
      return orders.filter(({ id, isComplete }) => isComplete !== isToldComplete(id)).map(({ id }) => id);
    },
  };

  #truth = () => this.me.truth<PurchasesTruth>(`purchases/${MEMBER}`);
  #orders = async () => (await this.#truth()).orders;

  async #open(entry: string): Promise<void> {
    await beSignedIn(this.me, MEMBER);
    await openFromMenu(this.me, "Points and vouchers", entry);
  }

  async #payFor(service: string): Promise<void> {
    const { me } = this;
    await this.#open("Point services");
    await me.tap(/^Choose a point service/);
    await me.tap(service);
    await SERVICES[service]?.(me);
    // A second tap takes the consent back.
    for (let tries = 0; tries < 3 && !(await me.find(/^I accept/))[0]?.isOn; tries++)
      await me.tap(/^I accept/);
    await me.tap("Pay", { at: 0 });
    const page = await me.hostedPage(/\/booking\/PO-\d+\/payment/);
    const [, id = ""] = /booking\/(PO-\d+)/.exec(page.url()) ?? [];
    await this.#lookForEarlierPayment(id);
    await payInSomeWay(me, page, () =>
      me.callAirline(`/booking/${id}/paid?by=Pay`, { method: "POST", site: "pay" }),
    );
    await sleep(4000);
    await me.look();
  }

  async #lookForEarlierPayment(id: string): Promise<void> {
    const { me } = this;
    const orders = await this.#orders();
    const what = orders.find((order) => order.id === id)?.what;
    const unread = orders.find(
      (order) =>
        order.what === what && order.paidAt[0] && !me.hasRead(TELLS_OF_PAYMENT, order.paidAt[0] - 30_000),
    );
    if (unread)
      await me.complain("nobody pays twice without having read so", `${id} after ${unread.id}, ${what}`);
  }
}
