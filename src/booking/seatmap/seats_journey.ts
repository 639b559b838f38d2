import type { Journey } from "#scripts/journey";
import { scrollCabin, watchCabin } from "#scripts/time_cabin";
import { timeTap } from "#scripts/time_tap";

/** Chooses seats for nine travellers in a cabin of forty rows. */
const seats: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "seats", exact: true }).tap();
  await page.getByRole("button", { name: "Nine travellers" }).tap();
  await page.locator("[data-seat='70K']").waitFor({ state: "attached" });
  await page.getByRole("button", { name: "go back from Choose your seats" }).tap();
  await page.locator("[data-seat]").first().waitFor({ state: "detached" });

  const drawn = await watchCabin(page, "/seatmaps");
  const opened = await timeTap(
    page.getByRole("button", { name: "The last order again" }),
    "h1",
    1,
    "Choose your seats",
  );
  const map = await drawn();
  await page.locator("[data-seat='70K']").waitFor({ state: "attached" });

  const traveller = await timeTap(
    page.getByRole("button", { name: /Ben Marsh/ }),
    "[aria-pressed=true]",
    1,
    "Ben",
  );
  await page.getByRole("button", { name: "Seat 40A" }).tap();
  const chosen = await timeTap(
    page.getByRole("button", { name: "Select this seat" }),
    "[data-seat='40A']",
    1,
    "BM",
  );

  const longest = await scrollCabin(page);
  return [
    { name: "the seats opened", value: opened, unit: "ms", limit: 100 },
    { name: "the cabin after its answer", value: map, unit: "ms", limit: 300 },
    { name: "the cabin for another traveller", value: traveller, unit: "ms", limit: 100 },
    { name: "a chosen seat", value: chosen, unit: "ms", limit: 100 },
    {
      name: "the longest frame while the cabin scrolls",
      value: longest,
      unit: "ms",
      limit: 34,
    },
  ];
};

export default seats;
