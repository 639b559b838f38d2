import { setTimeout as sleep } from "node:timers/promises";
import type { Frame } from "playwright-core";
import type { Traveller } from "./traveller";

const WAYS = [
  "Pay",
  "Pay",
  "Pay",
  "Pay, closed",
  "in silence",
  "refused",
  "left",
  "late",
  "late, closed",
] as const;

/** The pages on which people have approved a payment. Until its money arrives, they can only leave. */
const approved = new WeakSet<Frame>();

/** Ends a hosted payment page in one of the ways that people and banks have. `arrive` lets the money arrive without the page. */
export async function payInSomeWay(
  me: Traveller,
  page: Frame,
  arrive: () => Promise<unknown>,
): Promise<void> {
  const press = async (name: string) => {
    me.note(`at the bank: "${name}"`);
    const button = page.getByRole("button", { name, exact: true });
    await button.tap({ timeout: 3000 }).catch(() => me.note("  that can't be"));
    await sleep(500);
  };
  if (approved.has(page)) return leave(me);
  const way = me.pick(WAYS);
  if (me.chance(0.2)) me.loseNetwork(2000 + me.upTo(8000));
  if (way.startsWith("Pay")) await press("Pay");
  if (way === "in silence") await press("Pay, and tell the app nothing");
  if (way === "refused") {
    const names = await page.getByRole("button", { name: /refused|time is over/ }).allInnerTexts();
    await press(me.pick(names));
  }
  if (way.startsWith("late")) {
    // Nobody can do so without a finger on the page.
    await page
      .locator("h1")
      .first()
      .tap({ timeout: 3000 })
      .catch(() => me.note("  that can't be"));
    await sleep(500);
    approved.add(page);
    const wait = 400 + me.upTo(me.chance(0.4) ? 40_000 : 7000);
    me.note(`at the bank: approves it; the money needs ${(wait / 1000).toFixed(1)} s`);
    me.meanwhile(async () => {
      await sleep(wait);
      await arrive();
      me.note("  $ the money has arrived");
    });
  }
  if (way.endsWith("closed")) await me.closeApp();
  if (way === "left" || way === "late" || way === "in silence") await leave(me);
}

async function leave(me: Traveller): Promise<void> {
  me.note("leaves the payment page");
  const { controls } = await me.look();
  const cross = controls.find(({ name }) => /^close /i.test(name));
  if (cross && me.chance(0.5)) await me.tap(cross);
  else await me.goBack();
}
