import { signIn } from "#/pages/home/home_journey";
import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeLetter } from "#scripts/time_letter";
import { timeTap } from "#scripts/time_tap";

/** A member opens the personal details, passes the hosted check and enters another city. */
const profile: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await signIn(page);
  await page.goto(`${address}#gallery`);
  await page.reload();
  await page.getByRole("button", { name: "profile", exact: true }).tap();

  const opener = page.getByRole("button", { name: "Personal information", exact: true });
  const open = () => timeTap(opener, "main:last-of-type [role=tabpanel] section");
  await open();
  await page.getByRole("button", { name: "go back from Personal information" }).tap();
  await opener.waitFor();
  const opened = await open();

  await page.getByRole("button", { name: "Edit", exact: true }).tap();
  const proof = page.frameLocator("iframe").getByRole("button", { name: "It's me" });
  await proof.waitFor();
  const edited = await page.evaluateHandle(() => {
    // The picture before the one with the fields is the last in which people wait.
    const measure = async () => {
      let before = performance.now();
      while (!document.querySelector("[role=tabpanel] [data-form-field]")) {
        before = performance.now();
        await new Promise((shown) => requestAnimationFrame(shown));
      }
      return performance.now() - before;
    };
    return { time: measure() };
  });
  await proof.tap();
  const editing = await edited.evaluate(({ time }) => time);

  await page.getByRole("textbox", { name: "City" }).tap();
  await page.waitForTimeout(1000);
  const letters: number[] = [];
  for (const letter of "Hove") letters.push(await timeLetter(page, letter));
  return [
    { name: "the personal details opened", value: opened, unit: "ms", limit: 150 },
    { name: "the personal details to be changed", value: editing, unit: "ms", limit: 100 },
    { name: "a letter in the personal details", value: Math.max(...letters), unit: "ms", limit: 50 },
  ];
};

export default profile;
