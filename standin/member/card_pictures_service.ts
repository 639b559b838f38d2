import { readdir, readFile } from "node:fs/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";

/** The pictures of members' cards, and of what each tier brings. There is no special silver card. */
export const service = new Service();

const folder = "/content/dam/kvr/mobile_app";

/** Phones get pictures, no drawings, which would take them far longer to show. */
const cards = new Set(await readdir(new URL("cards", import.meta.url)));

const benefits: Readonly<Record<string, readonly string[]>> = {
  blue: ["Points on every flight", "Members' fares"],
  silver: ["All of Blue", "Check-in at the business counter", "10 kg more luggage"],
  gold: ["All of Silver", "Lounges worldwide", "First to board"],
  platinum: ["All of Gold", "A seat on every flight", "An upgrade each year"],
  platinumlifetime: ["All of Platinum, for life", "A companion card"],
};

service.site.get(`${folder}/:name`, async (call) => {
  const name = call.param("name").replace(".png", ".webp");
  if (!cards.has(name)) fail(404, "404", `There is no card "${name}"`);
  const content = await readFile(new URL(`cards/${name}`, import.meta.url));
  return new Response(content, { headers: { "Content-Type": "image/webp", "Cache-Control": "no-cache" } });
});

service.site.get(`${folder}/pelora/:name`, (call) => {
  const name = /^pelora_benefit_(\w+)\.png$/.exec(call.param("name"))?.[1] ?? "";
  const lines = benefits[name] ?? fail(404, "404", `Nothing is known of the benefits of "${name}"`);
  const rows = lines.map(
    (line, place) => `<circle cx="40" cy="${70 + place * 80}" r="14" fill="#14694a"/>
    <text x="76" y="${79 + place * 80}" font-size="26" fill="#1c2733">${line}</text>`,
  );
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 640" width="600" height="640"
    font-family="sans-serif"><path d="M0 0h600v640H0z" fill="#f7f9fb"/>${rows.join("")}</svg>`;
  // Browsers don't care for the name.
  return new Response(drawing, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
