import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeAnswer } from "#scripts/time_answer";
import { timeTap } from "#scripts/time_tap";

/** Opens a passenger with five sections, goes on to the next one, and comes back. */
const checkInFlow: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  // Without anything to tell, people could go on at once.
  await page.addInitScript(() => {
    const { fetch: ask } = window;
    window.fetch = async (...call) => {
      const answer = await ask(...call);
      if (!/regulatory-details\/[^/]+$/.test(answer.url)) return answer;
      const body = await answer.json();
      const told = new Response(JSON.stringify({ data: { ...body.data, statusCleared: true } }), answer);
      return Object.defineProperty(told, "url", { value: answer.url });
    };
  });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "check in flow", exact: true }).tap();
  const drawn = await timeAnswer(
    page,
    /regulatory-details\/[^/]+$/,
    "[aria-label*='More about the journey section']",
  );
  await page.getByRole("button", { name: "Three passengers, to a country that asks for a visa" }).tap();
  const opened = await drawn();

  await page.getByRole("button", { name: /^Next: / }).tap();
  await page.getByRole("heading", { name: "Robin Marlow" }).waitFor();
  await page.getByRole("button", { name: /More about the journey section/ }).waitFor();
  await page.waitForLoadState("networkidle");
  const back = page.getByRole("button", { name: /^go back from/ }).last();
  // A passenger who isn't in sight is still in the page.
  const shownAgain = await timeTap(back, "h2:not([hidden] *)", 1, "Ada Marlow");
  return [
    { name: "a passenger with five sections", value: opened, unit: "ms", limit: 150 },
    { name: "one seen before", value: shownAgain, unit: "ms", limit: 100 },
  ];
};

export default checkInFlow;
