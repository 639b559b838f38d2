import type { InitialisationRequest } from "#/booking/model/initialisation";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { bearerOf } from "../core/tokens";

/** What a booking session was opened for, by its id. */
export const sessions = slot(() => new Map<string, InitialisationRequest>());

/** Ends the call unless it belongs to a booking session that lives. */
export function needsSession(call: Call): InitialisationRequest {
  call.needsClient();
  const id = bearerOf(call.browser, `Bearer ${call.header("session-token")}`, "session");
  return (
    (id && call.memory(sessions).get(id)) ||
    fail(400, "700230", "The booking session has ended or never began")
  );
}
