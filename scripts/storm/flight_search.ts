import { BrokenOff, type Traveller } from "./traveller";

/** The people who fly: somebody alone, or several there and back. A link with this name begins with the same search. */
export type Party = "alone" | "couple" | "family";

/** Opens the search by the round button of the home page, which lies over the tab that screen readers find. */
export async function openSearch(me: Traveller): Promise<void> {
  const button = me.page.locator("[data-anchor=flight_booking]");
  await button.tap({ timeout: 4000 }).catch(() => {
    throw new BrokenOff("the search is out of reach");
  });
  await me.find("Search flights");
}

/** Looks for flights in the app's own form, which still holds what people entered the last time. */
export async function searchFlights(me: Traveller, party: Party): Promise<void> {
  const isOneWay = party === "alone";
  const lacks = async (words: RegExp) => !words.test((await me.look()).text);
  await openSearch(me);
  await me.tap(isOneWay ? "One way" : "Round trip");
  if (await lacks(/From Kelvara/)) {
    await me.tap("Input Depart");
    await me.tap(/^Kelvara, /);
  }
  if (await lacks(/To London/)) {
    await me.tap("Input Arrival");
    await me.tap(/^London, /);
  }
  if (await lacks(/Departure \d/)) {
    await me.tap("Travel date");
    for (const daysAhead of isOneWay ? [20] : [20, 27]) await me.tap(/day, \d/, { at: daysAhead });
    await me.tap("Choose");
  }
  if (!isOneWay && (await lacks(/\d passengers/))) {
    await me.tap("Passengers and cabin class");
    await me.tap("add passenger", { at: 0 });
    if (party === "family") await me.tap("add passenger", { at: 2 });
    await me.tap("Done");
  }
  await me.tap("Search flights");
}
