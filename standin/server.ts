import type { HttpBindings } from "@hono/node-server";
import { Hono } from "hono";
import { noteContent } from "./config/content_version";
import { addressPage } from "./core/address_page";
import { ENGINE, GATEWAY, placeOf, SITE } from "./core/addresses";
import { checkAnswers } from "./core/answer_check";
import type { AirlineEnv } from "./core/call";
import { answerToThrown, failureAnswer } from "./core/failure";
import { answerCall } from "./core/traffic";
import { APP_HOST } from "./hosts";

/** What a service file adds: its answers, by path. */
export interface StandinService {
  readonly service: Hono<AirlineEnv>;
}

noteContent();

const airline = new Hono<AirlineEnv>({ getPath: ({ url }) => placeOf(url) });
for (const base of [GATEWAY, SITE, ENGINE]) airline.use(`${base}/*`, checkAnswers);
for (const { service } of Object.values(
  import.meta.glob<StandinService>("./**/*_service.ts", { eager: true }),
)) {
  airline.route("/", service);
}
airline.notFound((context) => {
  const { method, url, path } = context.req;
  const asksSite = method === "GET" && new URL(url).hostname !== APP_HOST;
  return asksSite
    ? context.html(addressPage(context))
    : failureAnswer(404, "404", `Nothing answers at ${path}`);
});
airline.onError((error, { req }) => answerToThrown(error, `${req.method} ${req.path}`));

/** Answers a request below "/airline/" of the app's host, or any request to another host. */
export async function answer(request: Request, bindings: HttpBindings): Promise<Response> {
  const url = new URL(request.url);
  // People type names such as "localhost" out of habit. The app works only under its own name, beside which the airline's sites
  // have theirs.
  if (url.hostname === "localhost" || url.hostname === "127.0.0.1") {
    url.hostname = APP_HOST;
    return Response.redirect(url);
  }
  return answerCall(request, bindings, async (call, env) => airline.fetch(call, env));
}
