import { randomUUID } from "node:crypto";
import type { HttpBindings } from "@hono/node-server";
import { DESK, EDGE, placeOf } from "./addresses";
import { answerAsArranged, takeArranged } from "./arranged_answers";
import { browserCookie, browserIdAt, browserIdIn, newBrowserId } from "./browser_cookie";
import { browserOf } from "./browsers";
import type { AirlineEnv } from "./call";
import { Connection } from "./connection";
import { networkSwitches } from "./network_switches";
import { readRequest } from "./received";
import { logCall } from "./request_log";

type Services = (request: Request, env: AirlineEnv["Bindings"]) => Promise<Response>;

/** Leads a request to the services, unless its browser's switches want something else. */
export async function answerCall(
  request: Request,
  bindings: HttpBindings,
  services: Services,
): Promise<Response> {
  const known = browserIdAt(request.url) ?? browserIdIn(request.headers.get("Cookie"));
  const id = known ?? newBrowserId();
  const answer = await answerBrowser(id, request, new Connection(bindings), services);
  if (known && answer.ok) return answer;
  const labelled = new Response(answer.body, answer);
  if (!known) labelled.headers.append("Set-Cookie", browserCookie(id));
  if (!answer.ok) labelled.headers.set("correlation-id", randomUUID());
  return labelled;
}

async function answerBrowser(
  id: string,
  request: Request,
  connection: Connection,
  services: Services,
): Promise<Response> {
  const browser = browserOf(id);
  const place = placeOf(request.url);
  const atDesk = place === DESK || place.startsWith(`${DESK}/`);
  if (!atDesk && browser.memory(networkSwitches).offline) return connection.breakOff();
  const received = await readRequest(request);
  const serve = () => services(request, { browser, received, connection });
  if (atDesk) return serve();

  const logged = place.startsWith(`${EDGE}/`) ? undefined : logCall(browser, received);
  const arranged = takeArranged(browser, received);
  const answer = await (arranged ? answerAsArranged(arranged, browser, connection, serve) : serve());
  if (logged && !connection.isLost) logged.status = answer.status;
  return answer;
}
