import { comeAsRegular, type Journey } from "#scripts/journey";
import { scrollCabin, watchCabin } from "#scripts/time_cabin";
import { timeTap } from "#scripts/time_tap";

/** Extras of nine passengers on four flights. Each page has been open before, so its code is there. */
const checkInExtras: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "check in extras", exact: true }).tap();
  await page.getByRole("button", { name: "Nine passengers on four flights" }).tap();
  const inFront = 'main[data-covered="false"]';
  const lounge = page.getByRole("button", { name: /^Change: Lounge/ });
  const goOn = page.getByRole("button", { name: "Continue", exact: true });
  const back = page.locator(inFront).getByRole("button", { name: /^go back/ });
  const rest = async () => {
    await goOn.waitFor();
    await page.waitForLoadState("networkidle");
  };
  await lounge.tap();
  await page.getByRole("checkbox").last().waitFor();
  await back.tap();
  await rest();
  const lounges = await timeTap(lounge, `${inFront} input[type=checkbox]`, 9);
  const step = await timeTap(back, `${inFront} h2`, 1, "Extras");
  await rest();

  await goOn.tap();
  await page.getByRole("button", { name: "Continue to payment" }).waitFor();
  await back.tap();
  await rest();
  const payment = await timeTap(goOn, `${inFront} h2`, 1, "Payment summary");
  await back.tap();
  await rest();

  const seats = page.getByRole("button", { name: /^Change: Seats/ });
  await seats.tap();
  await page.locator("[data-seat='55A']").waitFor({ state: "attached" });
  await back.tap();
  await rest();
  await page.locator("[data-seat]").first().waitFor({ state: "detached" });
  const drawn = await watchCabin(page, "/seatmap");
  const opened = await timeTap(seats, `${inFront} h1`, 1, "Choose your seats");
  const cabin = await drawn();
  await page.locator("[data-seat='55A']").waitFor({ state: "attached" });
  const traveller = page.getByRole("button", { name: /Robin Marlow/ });
  const other = await timeTap(traveller, "[aria-pressed=true]", 1, "Robin");
  await page.getByRole("button", { name: "Seat 40A" }).tap();
  const choose = page.getByRole("button", { name: "Select this seat" });
  const chosen = await timeTap(choose, "[data-seat='40A']", 1, "RM");
  const longest = await scrollCabin(page);
  return [
    { name: "the extras of a check-in", value: step, unit: "ms", limit: 100 },
    { name: "lounges for nine passengers", value: lounges, unit: "ms", limit: 100 },
    { name: "what is to be paid", value: payment, unit: "ms", limit: 100 },
    { name: "the seats of a check-in", value: opened, unit: "ms", limit: 100 },
    { name: "their cabin after its answer", value: cabin, unit: "ms", limit: 300 },
    { name: "their cabin for another passenger", value: other, unit: "ms", limit: 100 },
    { name: "a seat chosen in it", value: chosen, unit: "ms", limit: 100 },
    { name: "the longest frame while it scrolls", value: longest, unit: "ms", limit: 34 },
  ];
};

export default checkInExtras;
