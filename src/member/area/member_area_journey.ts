import { signIn } from "#/pages/home/home_journey";
import { comeAsRegular, type Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { timeTap } from "#scripts/time_tap";

/** A member opens the member area and the codes of the card, and scrolls through a long history. */
const memberArea: Journey = async ({ page, devtools, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await signIn(page);
  const tab = (name: string) => page.getByRole("button", { name, exact: true });
  const openArea = () => timeTap(tab("My Pelora"), "[data-hidden=false] h1", 1, "Imogen");
  const first = await openArea();
  await page.waitForLoadState("networkidle");
  await tab("Home").tap();
  const later = await openArea();
  const codes = await timeTap(
    page.getByRole("button", { name: /^Pelora Card/ }),
    "dialog svg[aria-label^=barcode]",
  );
  await page.keyboard.press("Escape");
  await page.locator("dialog").waitFor({ state: "detached" });

  await page.evaluate(() => {
    const items = Array.from({ length: 1000 }, (_, place) => ({
      title: "London to Edinburgh",
      transactionDate: new Date(Date.now() - place * 86_400_000).toISOString(),
      points: String(place),
    }));
    const answer = { path: "*/points/activities", body: { data: { items } } };
    return fetch("/airline/desk/answers", { method: "POST", body: JSON.stringify(answer) });
  });
  await page.getByRole("button", { name: "See all activities" }).tap();
  await page.getByText("London to Edinburgh").nth(999).waitFor({ state: "attached" });
  // The rows have all been drawn.
  await page.waitForTimeout(1000);
  const gesture = { x: 195, y: 600, yDistance: -6000, speed: 4000, gestureSourceType: "touch" } as const;
  const scrolling = await longestFrame(page, () => devtools.send("Input.synthesizeScrollGesture", gesture));
  return [
    { name: "the member area at the first tap", value: first, unit: "ms", limit: 150 },
    { name: "the member area later on", value: later, unit: "ms", limit: 100 },
    { name: "the codes of the card", value: codes, unit: "ms", limit: 100 },
    { name: "the longest frame in 1,000 rows of history", value: scrolling, unit: "ms", limit: 34 },
  ];
};

export default memberArea;
