import { Hono } from "hono";
import { APP_HOST } from "./hosts";

/** What a service file adds: its answers, by path. */
export interface StandinService {
  readonly service: Hono;
}

const airline = new Hono();
for (const { service } of Object.values(
  import.meta.glob<StandinService>("./**/*_service.ts", { eager: true }),
)) {
  airline.route("/", service);
}
airline.notFound((context) =>
  context.json({ errors: [{ code: "404", message: `Nothing answers at ${context.req.path}` }] }, 404),
);

/** Answers a request below "/airline/" of the app's host, or any request to another host. */
export function answer(request: Request): Response | Promise<Response> {
  const url = new URL(request.url);
  // Typed out of habit. The app works only under its own name, beside which the airline's sites have theirs.
  if (url.hostname === "localhost" || url.hostname === "127.0.0.1") {
    url.hostname = APP_HOST;
    return Response.redirect(url);
  }
  return airline.fetch(request);
}
