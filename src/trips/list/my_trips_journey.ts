import { comeAsRegular, type Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { scrollByFinger, takePhoneScreen } from "#scripts/scroll_by_finger";
import { timeTap } from "#scripts/time_tap";

/** Opens My Trips with sixty stored trips, and scrolls through it. */
const myTrips: Journey = async ({ page, devtools, address }) => {
  await comeAsRegular(page);
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "my trips", exact: true }).tap();
  await page.getByRole("button", { name: "Store sixty trips" }).tap();
  // A slow phone takes a moment to encrypt the trips.
  await page.waitForTimeout(2000);
  // An empty page comes between, since another part of the same address would start nothing anew.
  await page.goto("about:blank");
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await page.getByText("Next flight in").waitFor();
  await page.waitForLoadState("networkidle");
  const tab = page.getByRole("navigation").getByRole("button", { name: "My trips" });
  const shown = await timeTap(tab, "[role=tabpanel] article", 2);
  // The rest of the list follows the first picture.
  await page.getByRole("button", { name: "Load more" }).waitFor();
  await page.waitForLoadState("networkidle");
  await takePhoneScreen(devtools);
  await page.waitForTimeout(1000);
  const frame = await longestFrame(page, () => scrollByFinger(devtools));
  return [
    { name: "My Trips with sixty stored trips", value: shown, unit: "ms", limit: 100 },
    { name: "the longest picture while it scrolls", value: frame, unit: "ms", limit: 34 },
  ];
};

export default myTrips;
