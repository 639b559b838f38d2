import { fillInPassengers } from "#scripts/storm/passengers";
import type { Control, Sight } from "#scripts/storm/sight";
import { BrokenOff, type Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";
import type { OrderTruth } from "#standin/booking/orders_truth_service";

const LANDING = "Extra services";
const TILES =
  /^(Remove )?(Seats|Extra baggage|\w+( saver)? bundle|Order a meal|Special|Lounges|Fast track|Train|Attraction pass)/;
/** The controls by which people choose extras on their pages, and take them back. */
const CHOICES =
  /^(Seat \d|add \d|remove \d|select |Ada Marsh|Type of meal|Number of days|Clear Selection|(Trip|Flight) details|Edit Extra)/;
const LEADS_ON = /^(Next|Confirm|Try again|Add extras|To extras)$/;

/** People choose extras, change them and give them back, on the page of extras and in their cart. */
export default class ExtrasWalk implements Walk {
  readonly isAbout = /booking\/orders\/./;
  readonly length = 4;
  #hasCompared = false;

  constructor(readonly me: Traveller) {}

  readonly tasks = {
    "choose extras": async () => {
      const { me } = this;
      me.isImpatient = false;
      await me.open("booking_dsp_entry?simulatorId=alone");
      await me.find(/^(Select fare family|Try again)/, { within: 8000 });
      await this.#goOn(40, (sight) => sight.title === LANDING);
      me.isImpatient = true;
      await this.#goOn(20, () => false);
      await this.#compare();
    },
  };

  isContent = () => this.#hasCompared;

  readonly afterwards = {};

  async #goOn(most: number, isThere: (sight: Sight) => boolean): Promise<void> {
    const { me } = this;
    for (let steps = 0; steps < most; steps++) {
      const sight = await me.look();
      if (isThere(sight)) return;
      if (sight.dialogs.length) await me.answerDialog(sight);
      else if (sight.title === "Passengers") await fillInPassengers(me, sight, "Continue");
      else await this.#choose(sight);
    }
  }

  async #choose(sight: Sight): Promise<void> {
    const { me } = this;
    const named = (name: RegExp) => sight.controls.filter((control) => name.test(control.name));
    if (named(/^My trips$/).length) throw new BrokenOff("home again");
    const fares = [named(/^Economy (Light|Value|Flex)$/), named(/^Select fare family/)].find(
      (all) => all.length,
    );
    const isLanding = sight.title === LANDING;
    const choices = named(isLanding ? TILES : CHOICES);
    const next = named(isLanding ? /^(Try again|go to Trip summary)$/ : LEADS_ON);
    if (fares && !named(/^Continue$/).length) await me.tap(me.pick(fares));
    else if (fares) await me.tap(me.pick(named(/^Continue$/)));
    else if (choices.length && (!next.length || me.chance(isLanding ? 0.85 : 0.5)))
      await me.tap(me.pick(choices));
    else if (next.length && me.chance(0.9)) await me.tap(me.pick(next));
    else if (isLanding) await me.wait(sight);
    else await me.goBack();
  }

  /** Checks that the page of extras, once it is calm, shows what the order holds and costs. */
  async #compare(): Promise<void> {
    const { me } = this;
    me.isImpatient = false;
    await me.meanwhileIsOver();
    me.network.mend();
    me.note("--- people look at what they have");
    const total = await this.#readTotal();
    const order = (await me.truth<OrderTruth[]>("orders")).findLast(({ goneAt }) => !goneAt);
    if (order && digitsOf(total) !== String(order.due))
      await me.complain("the page shows what the order costs", `${total} instead of ${order.due}`);
    const bags = (order?.extras ?? []).filter(
      (line) => /"XBAG"/.test(line) && !/packServiceId":"/.test(line),
    );
    const alike = bags.map((line) => JSON.stringify(JSON.parse(line).flightIds));
    if (new Set(alike).size < alike.length) await me.complain("a bag is in the order once", alike.join());
    this.#hasCompared = true;
    me.network.worsen(this.isAbout);
    await me.open();
  }

  async #readTotal(): Promise<string> {
    const { me } = this;
    for (let tries = 0; tries < 60; tries++) {
      const sight = await me.look();
      const has = (name: RegExp): Control | undefined =>
        sight.controls.find((control) => name.test(control.name));
      const [total] = sight.text.match(/[A-Z]{3} [\d,.]+(?=\s*(Continue)?\s*$)/) ?? [];
      const retry = has(/^Try again$/);
      if (has(/^Continue on our website$/)) throw new BrokenOff("the booking has ended");
      if (sight.dialogs.length) await me.answerDialog(sight);
      else if (sight.title === LANDING && total && has(/^Continue$/)) return total;
      else if (has(/^My trips$/)) throw new BrokenOff("home again");
      else if (retry) await me.tap(retry);
      else if (sight.title !== LANDING) await me.goBack();
      else await new Promise((done) => setTimeout(done, 700));
    }
    await me.complain("the page of extras tells what the order costs", (await me.look()).text.slice(-200));
    throw new BrokenOff("no total");
  }
}

const digitsOf = (amount: string): string => amount.replace(/\D/g, "");
