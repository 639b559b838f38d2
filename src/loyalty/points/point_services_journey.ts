import type { Page } from "playwright-core";
import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";
import { numberOfMember } from "#standin/member/first_members";

/** Signs in from the gallery, and comes back there; as the member whom the page proposes, if no other is named. */
export async function signIn(page: Page, member?: string): Promise<void> {
  await page.getByRole("button", { name: "member", exact: true }).tap();
  await page.getByRole("button", { name: "Sign in", exact: true }).tap();
  const form = page.frameLocator("iframe").first();
  if (member) await form.getByLabel("Membership number").fill(numberOfMember(member));
  await form.getByLabel("Password").fill("any");
  await form.getByRole("button", { name: "Continue" }).click();
  await form.getByLabel("One-time code").fill("123456");
  await form.getByRole("button", { name: "Sign in" }).click();
  await page.getByRole("button", { name: "Log out" }).waitFor();
  await page.getByRole("button", { name: "go back from member" }).tap();
}

/** How many pictures come late while a finger moves the slider, in percent. */
async function moveSlider(page: Page): Promise<number> {
  const slider = page.getByRole("slider");
  await slider.scrollIntoViewIfNeeded();
  const { x = 0, y = 0, width = 0, height = 0 } = (await slider.boundingBox()) ?? {};
  await page.mouse.move(x + 12, y + height / 2);
  await page.mouse.down();
  const times = await page.evaluateHandle(() => {
    const shown: number[] = [];
    const look = (now: number) => {
      shown.push(now);
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
    return shown;
  });
  await page.mouse.move(x + width - 12, y + height / 2, { steps: 60 });
  const shown = await times.jsonValue();
  await page.mouse.up();
  // At 60 pictures a second, the next one comes after 17 ms, or after 33 when one was dropped.
  const late = shown.filter((time, place) => time - (shown[place - 1] ?? time) > 25);
  return (late.length / shown.length) * 100;
}

/** A member opens the point services, goes to and fro between two of them, and moves the slider. */
const pointServices: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await signIn(page);
  await page.getByRole("button", { name: "point services", exact: true }).tap();
  const opener = page.getByRole("button", { name: "Open the point services" });
  const selector = page.getByRole("button", { name: "Choose a point service" });

  const choose = async (service: string, awaited: string) => {
    // A tap in the same place right after the one that opened the page would count as its second.
    await page.waitForTimeout(600);
    await selector.tap();
    const row = page.getByRole("dialog").getByRole("button", { name: service, exact: true });
    const time = await timeTap(row, awaited);
    await page.getByRole("dialog").waitFor({ state: "detached" });
    return time;
  };
  const open = async () => {
    const time = await timeTap(opener, "main:last-of-type header [aria-haspopup=dialog]");
    await page.getByRole("slider").waitFor();
    await page.waitForLoadState("networkidle");
    return time;
  };
  // What people see after the first time.
  await open();
  await page.getByRole("button", { name: "go back from Point services", exact: true }).tap();
  const opened = await open();
  const receiver = "main:last-of-type input[inputmode=numeric]";
  await choose("Gift points", receiver);
  await choose("Extend points", "main:last-of-type [type=range]");
  return [
    { name: "the point services opened", value: opened, unit: "ms", limit: 100 },
    { name: "another point service", value: await choose("Gift points", receiver), unit: "ms", limit: 100 },
    { name: "pictures dropped by the moving slider", value: await moveSlider(page), unit: "%", limit: 2 },
  ];
};

export default pointServices;
