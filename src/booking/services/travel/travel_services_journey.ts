import type { Locator } from "playwright-core";
import type { Figure, Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

const [PAGE, CHANGE] = [100, 50];

/** Adds baggage, a lounge, the train and a city pass for nine travellers. */
const travelServices: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const figures: Figure[] = [];
  const note = (name: string, value: number, limit: number) =>
    figures.push({ name, value, unit: "ms", limit });
  const tile = (name: string): Locator =>
    page.getByRole("article", { name, exact: true }).getByRole("button").first();
  const goBack = async () => {
    await page.getByRole("button", { name: /^go back from/ }).tap();
    await tile("Extra baggage").waitFor();
  };
  const openExtras = async (order: string) => {
    await page.goto(`${address}#gallery`);
    await page.getByRole("button", { name: "extras", exact: true }).tap();
    await page.getByRole("button", { name: order }).tap();
    await page.getByRole("button", { name: "Open the extras" }).tap();
    await page.getByRole("button", { name: "No, continue" }).tap();
  };

  await openExtras("Nine travellers on four flights");
  // People who have been on the page of baggage before wait for no answer of the airline.
  await tile("Extra baggage").tap();
  await page.getByRole("button", { name: /^add/ }).first().waitFor();
  await goBack();
  note("the extra baggage opened", await timeTap(tile("Extra baggage"), "fieldset", 1, "0 kg"), PAGE);
  const more = page.getByRole("button", { name: /^add/ }).first();
  note("more baggage with its price", await timeTap(more, "fieldset", 1, "5 kg"), CHANGE);
  await goBack();

  note("the lounges opened", await timeTap(tile("Lounges"), "input[type=checkbox]"), PAGE);
  const lounge = page.getByRole("checkbox").first();
  note("a chosen lounge", await timeTap(lounge, "input:checked"), CHANGE);

  await page.reload();
  await openExtras("Nine travellers from Kelvara");
  note("the airport train opened", await timeTap(tile("Train to the city"), "input[type=checkbox]"), PAGE);
  const seat = page.getByRole("checkbox").first();
  note("a chosen train", await timeTap(seat, "input:checked"), CHANGE);
  await goBack();
  const pass = tile("Attraction pass for Singapore");
  note("the city passes opened", await timeTap(pass, "fieldset", 1, "Number of days"), PAGE);
  await page
    .getByRole("button", { name: /Number of days/ })
    .first()
    .tap();
  const days = page.getByRole("dialog").getByRole("button", { name: /three days/ });
  note("a chosen pass", await timeTap(days, "fieldset", 1, "three days"), CHANGE);
  return figures;
};

export default travelServices;
