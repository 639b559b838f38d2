import type { Control, Sight } from "./sight";
import type { Traveller } from "./traveller";

const FIRST_NAMES = ["Ada", "Ben", "Cleo"];

/** Enters what a booking still lacks of its passengers, one thing after another, and goes on by the button of this name. */
export async function fillInPassengers(me: Traveller, sight: Sight, way: string): Promise<void> {
  const { controls, text } = sight;
  const incomplete = controls.find(({ name }) => name.endsWith("Details missing"));
  if (incomplete) return enterPassenger(me, incomplete);
  // The passengers may still be on their way.
  if (!/Complete|Not confirmed/.test(text)) return me.wait(sight);
  if (text.includes("Still missing: your contact details")) {
    await me.write("Phone number", "+447700900123");
    await me.write("E-mail address", "ada@example.com");
  }
  await me.tap(way);
}

/** Fills in a passenger. Members find themselves in the form of the first one, and choose the others among their travellers. */
async function enterPassenger(me: Traveller, card: Control): Promise<void> {
  await me.tap(card);
  const [first] = await me.find(/^(Clear selected passenger|Pick passenger|First and middle names)$/);
  if (first?.name === "Pick passenger") {
    await me.tap(first);
    await me.tap(me.pick(await me.find(/^(Mr|Mrs|Ms|Miss|Master) /)));
  } else if (first?.name === "First and middle names") {
    const [place] = /\d/.exec(card.name) ?? [];
    await me.tap("Title");
    await me.tap(/^(Mr|Master)$/);
    await me.write("First and middle names", FIRST_NAMES[Number(place) - 1] ?? "Ada");
    await me.write("Last name", "Marsh");
    if (card.name.includes("Child")) {
      await me.tap("Date of birth");
      await me.tap("OK");
    }
  }
  await me.tap("Save");
}
