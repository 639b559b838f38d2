import { signIn } from "#/loyalty/points/point_services_journey";
import type { Journey } from "#scripts/journey";
import { timeLetter } from "#scripts/time_letter";
import { timeTap } from "#scripts/time_tap";

/** A member opens the nominees, and names eight more at once. */
const nominees: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await signIn(page);
  await page.getByRole("button", { name: "nominees", exact: true }).tap();
  const opener = page.getByRole("button", { name: "Nominees", exact: true });
  const open = async () => {
    const time = await timeTap(opener, "main:last-of-type section h2", 1, "My nominees");
    await page.waitForLoadState("networkidle");
    return time;
  };
  // What people see after the first time.
  await open();
  await page.getByRole("button", { name: "go back from Nominees", exact: true }).tap();
  const opened = await open();
  await page.getByRole("button", { name: "go back from Nominees", exact: true }).tap();

  await page.getByRole("button", { name: "Add nominees", exact: true }).tap();
  const add = page.getByRole("button", { name: "Add another nominee" });
  for (let cards = 1; cards < 8; cards++) {
    // A tap in the same place right after the one before would count as its second.
    await page.waitForTimeout(600);
    await add.tap();
  }
  await page.getByText("(8/8)").waitFor();
  await page.getByRole("textbox", { name: "Membership number" }).last().tap();
  await page.waitForTimeout(1000);
  const letters: number[] = [];
  for (const digit of "8003") letters.push(await timeLetter(page, digit));
  return [
    { name: "the nominees opened", value: opened, unit: "ms", limit: 100 },
    { name: "a letter among eight nominees", value: Math.max(...letters), unit: "ms", limit: 50 },
  ];
};

export default nominees;
