import { signIn } from "#/pages/home/home_journey";
import { comeAsRegular, type Figure, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

const pages = ["Account settings", "Consents", "Invitations", "Companion"];

/** A member opens the pages of the account, one after the other. */
const account: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await signIn(page);
  await page.goto(`${address}#gallery`);
  await page.reload();
  await page.getByRole("button", { name: "account", exact: true }).tap();

  const figures: Figure[] = [];
  for (const name of pages) {
    const opener = page.getByRole("button", { name, exact: true });
    const open = () => timeTap(opener, "main:last-of-type h2", 1);
    const leave = async () => {
      await page
        .getByRole("button", { name: /^go back from/ })
        .last()
        .tap();
      await opener.waitFor();
    };
    // The first time, the page's code is fetched.
    await open();
    await leave();
    figures.push({ name: `${name} opened`, value: await open(), unit: "ms", limit: 100 });
    await leave();
  }
  return figures;
};

export default account;
