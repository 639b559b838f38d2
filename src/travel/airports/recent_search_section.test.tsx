import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/booking/texts/flight_search.en_GB.json";
import { RecentSearchSection } from "./recent_search_section";

test("long names stand beside the clock of a recent search, too", async () => {
  setTranslations("app", { en_GB: texts });
  await page.viewport(390, 844);
  const displayModel = { origin: "Kelvara, Dovrania", dest: "London, United Kingdom", paxCount: 4 };
  const recent = { tripType: "r", hash: "1", data: "", displayModel };
  await render(<RecentSearchSection searches={[recent]} onSelect={() => {}} />);
  const clock = page.getByRole("img", { name: "Recent Search" }).element().getBoundingClientRect();
  const names = page.getByText("Kelvara, Dovrania to London").element().getBoundingClientRect();
  expect(names.left).toBeGreaterThan(clock.right);
});
