import { setTimeout as wait } from "node:timers/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { analyticsSwitches } from "./analytics_switches";
import { EVENTS, eventLog, FORGET_EVENTS, logEvent } from "./event_log";
import { eventLogPage } from "./event_log_page";

export const service = new Service();

service.edge.post("/ee/v2/interact", async (call) => {
  const { eventLog: answers } = call.memory(analyticsSwitches);
  if (answers === "never answers") return call.connection.staySilent();
  if (answers === "refuses") fail(403, "403", "The event log takes nothing now");
  logEvent(call.memory(eventLog), call.received.body);
  if (answers === "answers after ten seconds") await wait(10_000);
  const payload = [{ scope: "EdgeNetwork", hint: "irl1", ttlSeconds: 1800 }];
  return { requestId: crypto.randomUUID(), handle: [{ type: "locationHint:result", payload }] };
});

service.get(EVENTS, ({ env, html }) => html(eventLogPage(env.browser.memory(eventLog))));
service.get(`${EVENTS}.json`, ({ env, json }) => json(env.browser.memory(eventLog)));
service.post(FORGET_EVENTS, ({ env, redirect }) => {
  env.browser.forget(eventLog);
  return redirect(EVENTS, 303);
});
