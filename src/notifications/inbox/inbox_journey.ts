import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

const COUNT = 200;

/** Somebody with 200 messages opens the inbox, looks at another tab and moves a row aside. */
const inbox: Journey = async ({ page, address, devtools }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await page.getByRole("navigation").waitFor();
  await page.waitForLoadState("networkidle");
  await page.evaluate((count) => {
    const messages = Array.from({ length: count }, (_, place) => ({
      _mId: `m${place}`,
      title: `Message ${place}`,
      _msg: "Your flight to London leaves from another gate than we said this morning. ".repeat(2),
      category: ["Flight", "Promos", "Loyalty", "Others"][place % 4],
      dateReceived: new Date(Date.now() - place * 3_600_000).toISOString(),
    }));
    const texts = Object.fromEntries(messages.map((message) => [message._mId, JSON.stringify(message)]));
    localStorage.setItem("preference.notificationKey", `text:${JSON.stringify(texts)}`);
  }, COUNT);
  await page.reload();
  const bell = page.getByRole("button", { name: /^Notification Hub \d/ });
  await bell.waitFor();
  await page.waitForLoadState("networkidle");

  const row = "main:last-of-type li button";
  const open = () => timeTap(bell, row, 5);
  // What people see after the first time.
  await open();
  await page.getByRole("button", { name: "go back from Messages" }).tap();
  await page.getByRole("main", { name: "Messages" }).waitFor({ state: "detached" });
  const opened = await open();
  await page.waitForLoadState("networkidle");
  // The last row that fits on the screen.
  const seventh = "main:last-of-type li:nth-child(7) button";
  const changed = await timeTap(page.getByRole("tab", { name: "Points" }), seventh, 1, "Message 26");

  const { x = 0, y = 0, width = 0 } = (await page.locator(row).first().boundingBox()) ?? {};
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", moved?: number) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: moved === undefined ? [] : [{ x: x + width - 20 - moved, y: y + 30 }],
    });
  const shown = await page.evaluateHandle(() => {
    const times: number[] = [];
    const look = (now: number) => {
      times.push(now);
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
    return times;
  });
  await touch("touchStart", 0);
  for (let moved = 24; moved <= 240; moved += 4) await touch("touchMove", moved);
  const times = await shown.jsonValue();
  await touch("touchEnd");
  // At 60 pictures a second, the next one comes after 17 ms, or after 33 when one was dropped.
  const late = times.filter((time, place) => time - (times[place - 1] ?? time) > 25);
  return [
    { name: "the inbox with 200 messages opened", value: opened, unit: "ms", limit: 100 },
    { name: "another tab of the inbox", value: changed, unit: "ms", limit: 100 },
    {
      name: "pictures dropped by a moving row",
      value: (late.length / times.length) * 100,
      unit: "%",
      limit: 2,
    },
  ];
};

export default inbox;
