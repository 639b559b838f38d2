import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** A developer looks which of 60 rulesets have shaped a booking. */
const debugPanel: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "debug panel", exact: true }).tap();
  const opener = page.getByRole("button", { name: "Debug Panel", exact: true });
  const open = () => timeTap(opener, "dialog h2");
  // The first time, the panel's code is fetched.
  await open();
  await page.getByRole("button", { name: "close Debug Information" }).tap();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  const opened = await open();
  const history = page.getByRole("button", { name: "Show Ruleset History" });
  const listed = await timeTap(history, "dialog article", 8);
  return [
    { name: "debug panel opened", value: opened, unit: "ms", limit: 100 },
    { name: "60 rulesets listed", value: listed, unit: "ms", limit: 100 },
  ];
};

export default debugPanel;
