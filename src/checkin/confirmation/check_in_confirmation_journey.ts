import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Ends a check-in of nine passengers, and begins to cancel it. Each page has been open before, so its code is there. */
const checkInConfirmation: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "check in confirmation", exact: true }).tap();
  await page.getByRole("button", { name: "Nine passengers", exact: true }).tap();
  await page.getByRole("button", { name: /^Extra services/ }).tap();
  const end = page.getByRole("button", { name: "Continue" });
  await end.waitFor();
  await page.waitForLoadState("networkidle");
  const inFront = 'main[data-covered="false"]';
  const confirmed = await timeTap(end, `${inFront} section > strong`, 1, "You're checked in");

  const cancel = page.getByRole("button", { name: /^Cancel check-in/ });
  // The button stands where "Continue" stood: so soon, a tap there would count as the second of a double tap.
  await page.waitForTimeout(600);
  await cancel.tap();
  await page.getByRole("checkbox").last().waitFor();
  await page.getByRole("button", { name: /^go back/ }).tap();
  await page.getByRole("checkbox").first().waitFor({ state: "detached" });
  await page.waitForLoadState("networkidle");
  const cancelling = await timeTap(cancel, `${inFront} input[type=checkbox]`, 9);
  return [
    { name: "the confirmation of a check-in", value: confirmed, unit: "ms", limit: 100 },
    { name: "nine passengers to cancel", value: cancelling, unit: "ms", limit: 100 },
  ];
};

export default checkInConfirmation;
