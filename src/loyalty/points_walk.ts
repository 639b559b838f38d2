import { setTimeout as sleep } from "node:timers/promises";
import { beSignedIn, openFromMenu, sayItIsMe } from "#scripts/storm/members";
import { payInSomeWay } from "#scripts/storm/payment";
import type { Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";
import type { PurchasesTruth } from "#standin/loyalty/purchases_truth_service";

const MEMBER = "gold";
/** Whoever has read this, if need be shortly before, knows that a payment has arrived or still may. */
const TELLS_OF_PAYMENT =
  /Your order is complete|payment (for points )?has arrived|may still arrive|can still arrive|whether your payment has arrived/;

/** Buys points, orders vouchers and uses them, with sessions that end. */
export default class PointsWalk implements Walk {
  readonly isAbout = /points?-services|zqvoucher|VTX-Auth\/.*order/i;
  readonly length = 12;
  #before!: PurchasesTruth;
  /** How often people have confirmed that they want a voucher, or use one. */
  #ordered = 0;
  #used = 0;

  constructor(readonly me: Traveller) {}

  async begin(): Promise<void> {
    await beSignedIn(this.me, MEMBER);
    this.#before = await this.#truth();
  }

  readonly tasks = {
    "buy points": async () => {
      const { me } = this;
      await this.#open("Point services");
      await me.tap(/^Choose a point service/);
      await me.tap("Buy points");
      await me.tap(/^Choose a range/);
      await me.tap(/^1,000 to 10,000 points/);
      await me.tap(/^I accept/);
      await this.#pay();
    },
    "buy elite points": async () => {
      await this.#open("Point services");
      await this.me.tap(/^I accept/);
      await this.#pay();
    },
    "order a voucher": async () => {
      const { me } = this;
      await this.#open("Vouchers");
      await me.tap("Shops");
      await me.tap(me.pick(["Bookshop", "Florist", "Toy shop", "Kitchen shop"]));
      await me.tap("Redeem");
      await me.tap("Continue");
      this.#ordered++;
      await me.tap("Confirm");
      await sayItIsMe(me);
      await sleep(1500);
    },
    "use a voucher": async () => {
      const { me } = this;
      await this.#open("My vouchers");
      if (me.chance(0.5)) await me.tap("Shops");
      const voucher = me.pick(await me.find(/^Use now: /));
      await me.tap(voucher);
      await sleep(600);
      // Of several copies, people choose one.
      if (/available$/.test((await me.look()).title)) {
        await me.tap(voucher.name.replace("Use now: ", ""), { at: 0 });
        await me.tap(/^Use \d/);
      }
      this.#used++;
      await me.tap("Yes");
      await sleep(1500);
    },
  };

  isContent = async () => (await this.#truth()).orders.some(({ isComplete }) => isComplete);

  readonly always = {
    "nobody reads that an order is complete that isn't": async () => {
      const { orders } = await this.#truth();
      const isTold = this.me.hasRead(/Your order is complete/);
      return isTold && !orders.some(({ isComplete }) => isComplete) ? ["none is complete"] : [];
    },
    "nothing is spent twice": async () => {
      const { spent, used } = await this.#truth();
      const [sold, gone] = [spent - this.#before.spent, used.length - this.#before.used.length];
      return [
        ...(sold > this.#ordered ? [`${sold} vouchers sold, ${this.#ordered} ordered`] : []),
        ...(gone > this.#used ? [`${gone} vouchers used, ${this.#used} meant`] : []),
      ];
    },
  };

  readonly afterwards = {
    "who has paid has the points": async () => {
      await beSignedIn(this.me, MEMBER);
      const { orders } = await this.#truth();
      return orders.filter(({ paidAt, isComplete }) => paidAt.length && !isComplete).map(({ id }) => id);
    },
    "the code of a used voucher can be found": async () => {
      const { used } = await this.#truth();
      await this.#open("My vouchers");
      await this.me.tap("Past");
      await this.me.refresh();
      const shown = (await this.me.look()).text.match(/\bUsed\b/g)?.length ?? 0;
      return shown < used.length ? [`${used.length} are used, ${shown} are shown`] : [];
    },
  };

  #truth = () => this.me.truth<PurchasesTruth>(`purchases/${MEMBER}`);

  async #open(entry: string): Promise<void> {
    await beSignedIn(this.me, MEMBER);
    await openFromMenu(this.me, "Points and vouchers", entry);
  }

  async #pay(): Promise<void> {
    const { me } = this;
    await me.tap("Pay", { at: 0 });
    const page = await me.hostedPage(/\/booking\/PO-\d+\/payment/);
    const [, id = ""] = /booking\/(PO-\d+)/.exec(page.url()) ?? [];
    const { orders } = await this.#truth();
    const what = orders.find((order) => order.id === id)?.what;
    const unread = orders.find(
      (order) =>
        order.what === what && order.paidAt[0] && !me.hasRead(TELLS_OF_PAYMENT, order.paidAt[0] - 30_000),
    );
    if (unread)
      await me.complain("nobody pays twice without having read so", `${id} after ${unread.id}, ${what}`);
    await payInSomeWay(me, page, () =>
      me.callAirline(`/booking/${id}/paid?by=Pay`, { method: "POST", site: "pay" }),
    );
    await sleep(4000);
    await me.look();
  }
}
