import type { Sight } from "./sight";
import type { Traveller } from "./traveller";

/** Enters what the passengers of a booking still lack, one thing after another, and goes on by the button of this name. */
export async function fillInPassengers(me: Traveller, { controls }: Sight, way: string): Promise<void> {
  const incomplete = controls.find(({ name }) => name.endsWith("Details missing"));
  if (incomplete) {
    await me.tap(incomplete);
    await me.tap("Title");
    await me.tap("Mr");
    await me.write("First and middle names", "Ada");
    await me.write("Last name", "Marsh");
    return me.tap("Save");
  }
  await me.write("Phone number", "+447700900123");
  await me.write("E-mail address", "ada@example.com");
  // The travellers may have come only now.
  if (!(await me.look()).text.includes("Details missing")) await me.tap(way);
}
