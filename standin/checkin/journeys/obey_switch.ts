import { setTimeout as wait } from "node:timers/promises";
import type { Call } from "../../core/call";
import { fail } from "../../core/failure";
import { journeySwitches } from "./journey_switches";

/** Fails or dawdles where the desk wants check-in to. */
export async function obeySwitch(
  call: Call,
  name: "unpaidItems" | "boardingDocuments" | "contactUpdates" | "removals",
): Promise<void> {
  const answer = call.memory(journeySwitches)[name];
  if (answer === "fails") fail(500, "500", "It fails, as the desk wants it");
  if (answer === "takes five seconds") await wait(5000);
}
