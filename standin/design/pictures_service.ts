import { readFile } from "node:fs/promises";
import { setTimeout } from "node:timers/promises";
import { getMimeType } from "hono/utils/mime";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { drawThing, isThing } from "./drawings";

const SHIPPED = new Set([
  "coast.webp",
  "mountains.webp",
  "city.webp",
  "partner.svg",
  "scripted.svg",
  "express-lane.svg",
]);

/**
 * Pictures of the airline's site, below "/pictures/". The same ones come after 1.5 seconds below "/pictures/slow/",
 * and only to who sends an "Authorization" below "/pictures/promotions/".
 */
export const service = new Service();

// The error page of a site that gives it the wrong name.
service.site.get(
  "/pictures/page.svg",
  () => new Response("<h1>Not here</h1>", { headers: { "Content-Type": "text/html" } }),
);

service.site.get("/pictures/:name", (call) => sendPicture(call.param("name")));

service.site.get("/pictures/slow/:name", async (call) => {
  await setTimeout(1500);
  return sendPicture(call.param("name"), "no-store");
});

service.site.get("/pictures/promotions/:name", (call) =>
  call.header("Authorization")
    ? sendPicture(call.param("name"), "no-store")
    : fail(401, "401", "The content key is missing"),
);

// Drawings for banners whose lower part is under their words.
service.site.get("/pictures/raised/:name", (call) => {
  const thing = call.param("name").replace(/\.svg$/, "");
  if (!isThing(thing)) fail(404, "404", `There is no drawing "${thing}"`);
  return new Response(drawThing(thing, 270), {
    headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" },
  });
});

async function sendPicture(name: string, cache = "no-cache"): Promise<Response> {
  const thing = name.replace(/\.svg$/, "");
  if (!SHIPPED.has(name) && !isThing(thing)) fail(404, "404", `There is no picture "${name}"`);
  const content = isThing(thing)
    ? drawThing(thing)
    : await readFile(new URL(`pictures/${name}`, import.meta.url));
  return new Response(content, {
    headers: { "Content-Type": getMimeType(name) ?? "application/octet-stream", "Cache-Control": cache },
  });
}
