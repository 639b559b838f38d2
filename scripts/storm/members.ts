import { setTimeout as sleep } from "node:timers/promises";
import { numberOfMember } from "#standin/member/first_members";
import { BrokenOff, type Traveller } from "./traveller";

export const isSignedIn = async (me: Traveller): Promise<boolean> =>
  !(await me.look()).controls.some(({ name }) => name.startsWith("Sign in or join"));

/** Signs in as one of the stand-in's members, such as "gold", on the home page, unless somebody is signed in. */
export async function beSignedIn(me: Traveller, member: string): Promise<void> {
  if (await isSignedIn(me)) return;
  me.note(`signs in as ${member}`);
  await me.tap(/^Sign in or join/);
  const page = await me.hostedPage(/\/\/login\./);
  try {
    await page.locator("select").first().selectOption(numberOfMember(member), { timeout: 4000 });
    await page.getByLabel("Password").fill("any", { timeout: 4000 });
    await page.getByRole("button", { name: "Continue" }).tap({ timeout: 4000 });
    const next = me.page.frameLocator("iframe").last();
    await next.getByLabel("One-time code").fill("123456", { timeout: 4000 });
    await next.getByRole("button", { name: "Sign in" }).tap({ timeout: 4000 });
  } catch {
    throw new BrokenOff("the sign-in page doesn't go on");
  }
  await me.page
    .locator("iframe")
    .waitFor({ state: "detached", timeout: 10_000 })
    .catch(() => {});
  await sleep(1000);
}

export async function signOut(me: Traveller): Promise<void> {
  if (!(await isSignedIn(me))) return;
  await me.tap("Side Menu");
  await me.tap(/^tap on Sign out/);
  await sleep(1000);
}

/** Ends the member's session: for some seconds, the app can't renew it. */
export async function endSession(me: Traveller): Promise<void> {
  me.note("~ the session ends");
  const turn = (memberRefresh: string) =>
    me.callAirline("/airline/desk/switches", { method: "PATCH", body: { memberRefresh } });
  await turn("refused");
  const refusal = { path: "*/member/*", status: 401, once: true };
  await me.callAirline("/airline/desk/answers", { method: "POST", body: refusal });
  me.meanwhile(async () => {
    await sleep(8000);
    await turn("works");
  });
}

export async function openFromMenu(me: Traveller, section: string, entry: string): Promise<void> {
  if (me.isImpatient && me.chance(0.12)) await endSession(me);
  await me.tap("Side Menu");
  await me.tap(new RegExp(`^tap on ${section}`));
  // A double tap has closed the section again.
  const closed = new RegExp(`^tap on ${section} collapsed`);
  if ((await me.look()).controls.some(({ name }) => closed.test(name))) await me.tap(closed);
  await me.tap(new RegExp(`^tap on ${entry}`));
  await sleep(500);
}

/** Says on the hosted page that it is them: members do so before they spend points or change their profile. */
export async function sayItIsMe(me: Traveller): Promise<void> {
  const button = me.page.frameLocator("iframe").last().getByRole("button", { name: "It's me" });
  await button.tap({ timeout: 6000 }).catch(() => {
    throw new BrokenOff("nobody asks whether it's me");
  });
  me.note("says that it's them");
  await sleep(900);
}
