import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeAnswer } from "#scripts/time_answer";
import { timeTap } from "#scripts/time_tap";

/** Opens four journeys with nine passengers each, and ticks somebody. */
const checkInJourneys: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await page.getByRole("navigation").getByRole("button", { name: "Check in" }).tap();
  await page.getByRole("textbox", { name: "Booking reference" }).fill("GN4J9P");
  await page.getByRole("textbox", { name: "Last name" }).fill("Marlow");
  // The time is taken from the answer to the picture: the way to the airline takes its own time.
  const drawn = await timeAnswer(page, /\/check-in\/journey$/, "[type=checkbox][aria-label='Ada Marlow']");
  await page.getByRole("button", { name: "Check in", exact: true }).first().tap();
  const opened = await drawn();
  const box = page.getByRole("checkbox", { name: "Robin Marlow" }).first();
  // All rows are there once the last journey is.
  await page.getByRole("region").nth(3).waitFor();
  await page.waitForLoadState("networkidle");
  return [
    { name: "four journeys with nine passengers", value: opened, unit: "ms", limit: 150 },
    { name: "a ticked passenger", value: await timeTap(box, "input:checked", 1), unit: "ms", limit: 50 },
  ];
};

export default checkInJourneys;
