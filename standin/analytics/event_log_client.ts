import { EVENTS, type LoggedEvent } from "./event_log";

/** What has been tracked, for tests in the browser. The newest event comes first. */
export async function trackedEvents(): Promise<LoggedEvent[]> {
  return (await fetch(`${EVENTS}.json`)).json();
}
