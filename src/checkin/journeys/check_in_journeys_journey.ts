import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens four journeys with nine passengers each, and ticks somebody. */
const checkInJourneys: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await page.getByRole("navigation").getByRole("button", { name: "Check-in" }).tap();
  await page.getByRole("textbox", { name: "Booking reference" }).fill("GN4J9P");
  await page.getByRole("textbox", { name: "Last name" }).fill("Marlow");
  // From the answer to the picture: the way to the airline takes its own time.
  const answered = page.waitForResponse((response) => response.url().endsWith("/check-in/journey"));
  await page.getByRole("button", { name: "Check in", exact: true }).tap();
  await (await answered).finished();
  const begin = Date.now();
  await page.getByRole("checkbox", { name: "Ada Marlow" }).first().waitFor();
  const opened = Date.now() - begin;
  const box = page.getByRole("checkbox", { name: "Robin Marlow" }).first();
  // All rows are there by then.
  await page.getByRole("region").nth(3).waitFor();
  await page.waitForLoadState("networkidle");
  return [
    { name: "four journeys with nine passengers", value: opened, unit: "ms", limit: 150 },
    { name: "a ticked passenger", value: await timeTap(box, "input:checked", 1), unit: "ms", limit: 50 },
  ];
};

export default checkInJourneys;
