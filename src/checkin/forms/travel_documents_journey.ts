import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeLetter } from "#scripts/time_letter";
import { timeTap } from "#scripts/time_tap";

/** Unfolds a section with ten fields, and types in one of them. */
const travelDocuments: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "travel documents", exact: true }).tap();
  await page.getByRole("button", { name: "Documents of Ada Marlow" }).tap();
  const header = page.getByRole("button", { name: /Address at the destination section/ });
  // The fields of the booking and of the section that stands open come before the others.
  await header.waitFor();
  const fields = await page.locator("[data-form-field]").count();
  const opened = await timeTap(header, "[data-form-field]", fields + 10);

  await page.getByRole("textbox", { name: "City" }).tap();
  await page.waitForTimeout(1000);
  const letters: number[] = [];
  for (const letter of "Perth") letters.push(await timeLetter(page, letter));
  return [
    { name: "ten fields before check-in opened", value: opened, unit: "ms", limit: 100 },
    { name: "a letter in one of them", value: Math.max(...letters), unit: "ms", limit: 50 },
  ];
};

export default travelDocuments;
