import { setTimeout as sleep } from "node:timers/promises";
import { beSignedIn, openFromMenu } from "#scripts/storm/members";
import type { Traveller } from "#scripts/storm/traveller";
import { findWrongBalance, VoucherUse } from "#scripts/storm/vouchers";
import type { Walk } from "#scripts/storm/walk";

const MEMBER = "gold";
/** The voucher that came with a booking, and is fetched by its reference. */
const BOOKED = { name: "Harbour cruise", reference: "GU5E8T", lastName: "Marlow" };

/** Orders vouchers in the older shop, uses them, and fetches the one of a booking. */
export default class EarlierShopWalk implements Walk {
  readonly isAbout = /zqvoucher/;
  readonly length = 12;
  readonly #vouchers: VoucherUse;

  constructor(readonly me: Traveller) {
    this.#vouchers = new VoucherUse(me, MEMBER);
  }

  async begin(): Promise<void> {
    const body = { newVoucherShop: false, newVersionOf: "access_control" };
    await this.me.callAirline("/airline/desk/switches", { method: "PATCH", body });
    await this.me.open();
    await beSignedIn(this.me, MEMBER);
    await this.#vouchers.begin();
  }

  readonly tasks = {
    "do what is next on their list": async () => {
      const { hasUsed } = await this.#vouchers.findDone();
      await this.tasks[hasUsed ? "order a voucher" : "use a voucher"]();
    },
    "use a voucher": async () => {
      const { me } = this;
      await this.#openWallet();
      await me.tap(me.pick(["Hot deals", "Shops", "Eat and drink"]));
      await sleep(1500);
      const { owned } = await this.#vouchers.truth();
      const { controls } = await me.look();
      await me.tap(me.pick(controls.filter(({ name }) => owned.includes(name)).slice(0, 8)));
      await me.tap("Use now");
      await this.#vouchers.confirmUse();
    },
    "order a voucher": async () => {
      const { me } = this;
      await this.#openShop();
      await this.#vouchers.choose();
      await me.tap("Redeem");
      await me.tap("Review");
      await this.#vouchers.confirmOrder();
    },
    "fetch the voucher of a booking": async () => {
      const { me } = this;
      await this.#openWallet();
      await me.tap("Add the voucher of a booking");
      await me.write("Booking reference", BOOKED.reference);
      await me.write("Last name", BOOKED.lastName);
      await me.tap("Add");
      await sleep(1500);
    },
  };

  isContent = async () => {
    const { hasUsed, hasOrdered } = await this.#vouchers.findDone();
    return hasUsed && hasOrdered;
  };

  readonly always = {
    "nothing is spent twice": () => this.#vouchers.findTooMany(),
    "nobody reads that a voucher has been added that hasn't": async () => {
      const { owned, used } = await this.#vouchers.truth();
      const isThere = [...owned, ...used.map(({ name }) => name)].includes(BOOKED.name);
      return this.me.hasRead(/The voucher has been added/) && !isThere ? [BOOKED.name] : [];
    },
  };

  readonly afterwards = {
    "the shop tells how many points there are": async () => {
      await this.#openShop();
      return findWrongBalance(this.me, await this.#vouchers.truth());
    },
    "the code of a used voucher can be found": async () => {
      await this.#openWallet();
      return this.#vouchers.findLostCodes();
    },
  };

  async #openShop(): Promise<void> {
    await beSignedIn(this.me, MEMBER);
    await openFromMenu(this.me, "Points and vouchers", "Vouchers");
  }

  async #openWallet(): Promise<void> {
    await this.#openShop();
    // The way to the wallet opens with the shop's categories.
    await this.me.find("Shops");
    await this.me.tap("My vouchers");
  }
}
