import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Ends a check-in of nine passengers, and begins to cancel another one. */
const checkInConfirmation: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  const open = async (place: string, kind: string) => {
    // Another part of the same address would start nothing anew.
    await page.goto("about:blank");
    await page.goto(`${address}#gallery`);
    await page.getByRole("button", { name: place, exact: true }).tap();
    await page.getByRole("button", { name: kind, exact: true }).tap();
  };
  await open("check in flow", "Extras alone");
  const end = page.getByRole("button", { name: "Continue" });
  await end.waitFor();
  await page.waitForLoadState("networkidle");
  const confirmed = await timeTap(end, "section > strong", 1, "You're checked in");

  await open("check in confirmation", "Nine passengers");
  const cancel = page.getByRole("button", { name: /^Cancel check-in/ });
  // The first time, the page's code would be loaded, too.
  await cancel.tap();
  await page.getByRole("checkbox").last().waitFor();
  await page.getByRole("button", { name: /^go back/ }).tap();
  await page.getByRole("checkbox").first().waitFor({ state: "detached" });
  await page.waitForLoadState("networkidle");
  const cancelling = await timeTap(cancel, "main input[type=checkbox]", 9);
  return [
    { name: "the confirmation of a check-in", value: confirmed, unit: "ms", limit: 100 },
    { name: "nine passengers to cancel", value: cancelling, unit: "ms", limit: 100 },
  ];
};

export default checkInConfirmation;
