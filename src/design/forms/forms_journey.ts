import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens the long list of countries and the date wheels, as people see them after the first time. */
const forms: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "passenger form", exact: true }).tap();

  const open = async (field: string, content: string) => {
    const time = await timeTap(page.getByRole("combobox", { name: field }), `dialog ${content}`);
    await page.keyboard.press("Escape");
    await page.locator("dialog").waitFor({ state: "detached" });
    return time;
  };

  const rows = "[data-picker-rows] button";
  await open("Nationality", rows);
  await open("Date of birth", "[role=spinbutton]");
  return [
    { name: "250 countries opened", value: await open("Nationality", rows), unit: "ms", limit: 150 },
    {
      name: "the date wheels opened",
      value: await open("Date of birth", "[role=spinbutton]"),
      unit: "ms",
      limit: 150,
    },
  ];
};

export default forms;
