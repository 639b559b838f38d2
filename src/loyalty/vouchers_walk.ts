import { setTimeout as sleep } from "node:timers/promises";
import { beSignedIn, openFromMenu, sayItIsMe } from "#scripts/storm/members";
import type { Traveller } from "#scripts/storm/traveller";
import { findWrongBalance, VoucherUse } from "#scripts/storm/vouchers";
import type { Walk } from "#scripts/storm/walk";
import type { PurchasesTruth } from "#standin/loyalty/purchases_truth_service";

/** Claims, orders and uses vouchers, with sessions that end. */
export default class VouchersWalk implements Walk {
  readonly isAbout = /zqvoucher/;
  readonly length = 14;
  #vouchers!: VoucherUse;

  constructor(readonly me: Traveller) {}

  async begin(): Promise<void> {
    this.me.throwAnew("member");
    // One of these members has hundreds of vouchers, the other one none so far.
    this.#vouchers = new VoucherUse(this.me, this.me.pick(["gold", "silver"]));
    await beSignedIn(this.me, this.#vouchers.member);
    await this.#vouchers.begin();
  }

  readonly tasks = {
    "do what is next on their list": async () => {
      const { hasUsed, hasOrdered } = await this.#vouchers.findDone();
      if (!(await this.#hasClaimed())) await this.tasks["claim a gift"]();
      else if (!hasOrdered) await this.tasks["order a voucher"]();
      else if (!hasUsed) await this.tasks["use a voucher"]();
    },
    "claim a gift": async () => {
      const { me } = this;
      await this.#open("Vouchers");
      const gift = me.pick(await me.find(/^Claim now: /));
      const countGifts = ({ gifts }: PurchasesTruth) => gifts.length;
      await this.#vouchers.expectNews(/Vouchers claimed/, countGifts, () => me.tap(gift));
      if (me.chance(0.5)) await this.#use(gift.name.replace("Claim now: ", ""));
    },
    "order a voucher": async () => {
      const { me } = this;
      await this.#open("Vouchers");
      await this.#vouchers.choose();
      await me.tap("Redeem");
      await me.tap("Continue");
      await this.#vouchers.confirmOrder(() => sayItIsMe(me));
    },
    "use a voucher": async () => {
      const { me } = this;
      await this.#open("My vouchers");
      // Among the concerts is one whose outlet has a code to scan.
      if (me.chance(0.6)) await me.tap(me.pick(["Shops", "Shops", "Concerts"]));
      const voucher = me.pick(await me.find(/^Use now: /));
      await this.#use(voucher.name.replace("Use now: ", ""));
    },
    "look around": async () => {
      const { me } = this;
      await this.#open(me.pick(["Vouchers", "My vouchers"]));
      await me.tap(me.pick(await me.find(/^(Campaign banner|select country|Help FAQ)/)));
      await sleep(1500);
      await me.look();
    },
  };

  isContent = async () => {
    const { hasUsed, hasOrdered } = await this.#vouchers.findDone();
    return hasUsed && hasOrdered && (await this.#hasClaimed());
  };

  readonly always = { "nothing is spent twice": () => this.#vouchers.findTooMany() };

  readonly afterwards = {
    "what is to be claimed is on offer, and nothing else": async () => {
      const { gifts } = await this.#vouchers.truth();
      await this.#open("Vouchers");
      await this.me.find("Shops");
      await sleep(1500);
      const { controls } = await this.me.look();
      const shown = controls.flatMap(({ name }) => /^Claim now: (.*)/.exec(name)?.[1] ?? []);
      return shown.join() === gifts.join() ? [] : [`${shown} instead of ${gifts}`];
    },
    "the shop tells how many points there are": async () => {
      await this.#open("Vouchers");
      return findWrongBalance(this.me, await this.#vouchers.truth());
    },
    "the code of a used voucher can be found": async () => {
      await this.#open("My vouchers");
      return this.#vouchers.findLostCodes();
    },
  };

  async #open(entry: string): Promise<void> {
    await beSignedIn(this.me, this.#vouchers.member);
    await openFromMenu(this.me, "Points and vouchers", entry);
  }

  async #hasClaimed(): Promise<boolean> {
    return (await this.#vouchers.truth()).gifts.length < this.#vouchers.before.gifts.length;
  }

  /**
   * Uses a voucher, on a page that offers it. Of several copies, people choose one, and what they have just claimed may lie in
   * their wallet.
   */
  async #use(voucher: string): Promise<void> {
    const { me } = this;
    for (let steps = 0; steps < 4; steps++) {
      const { title, controls } = await me.look();
      if (controls.some(({ name }) => name === "Yes")) return this.#vouchers.confirmUse();
      if (/available$/.test(title)) {
        await me.tap(voucher, { at: 0 });
        await me.tap(/^Use \d/);
      } else await me.tap(`Use now: ${voucher}`);
      await sleep(1000);
    }
  }
}
