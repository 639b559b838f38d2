import type { Locator } from "playwright-core";
import type { Figure, Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { timeTap } from "#scripts/time_tap";

/** Somebody opens both pages, and sends a picture of almost 5 MB. */
const support: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "support", exact: true }).tap();
  const figures: Figure[] = [];
  const leave = async (opener: Locator) => {
    await page
      .getByRole("button", { name: /^go back from/ })
      .last()
      .tap();
    await opener.waitFor();
  };
  for (const [name, title] of [
    ["Feedback", "App feedback"],
    ["Contact", "Contact us"],
  ] as const) {
    const opener = page.getByRole("button", { name, exact: true });
    // The gallery shows parts of both pages, but none of their titles.
    const open = () => timeTap(opener, "main:last-of-type h1", 1, title);
    // At the first opening, the page's code is fetched.
    await open();
    await leave(opener);
    figures.push({ name: `${name} opened`, value: await open(), unit: "ms", limit: 100 });
    if (name === "Feedback") await leave(opener);
  }

  const form = page.locator("main").last();
  await form.getByRole("combobox").tap();
  await page.getByRole("button", { name: "My membership" }).tap();
  await form.getByRole("textbox", { name: "Subject" }).fill("My card");
  await form.getByRole("textbox", { name: "Message" }).fill("It never came.");
  const picture = { name: "card.JPG", mimeType: "image/jpeg", buffer: Buffer.alloc(4_900_000, 7) };
  await form.locator("input[type=file]").setInputFiles(picture);
  await form.getByText("card.JPG").waitFor();
  await page.waitForTimeout(1000);
  const frame = await longestFrame(page, async () => {
    await form.getByRole("button", { name: "Send" }).tap();
    await form.getByText(/has reached us/).waitFor();
  });
  return [
    ...figures,
    { name: "longest frame while a picture is sent", value: frame, unit: "ms", limit: 100 },
  ];
};

export default support;
