import { readdir, readFile } from "node:fs/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { lettering } from "../design/lettering";
import { inLanguageOf, type Text } from "../home/local_content";

/** The pictures of members' cards, and of what each tier brings. There is no special silver card. */
export const service = new Service();

const folder = "/content/dam/kvr/mobile_app";

/** Phones get pictures, no drawings, which would take them far longer to show. */
const cards = new Set(await readdir(new URL("cards", import.meta.url)));

const benefits: Readonly<Record<string, readonly Text[]>> = {
  blue: [
    ["Points on every flight", "Des points à chaque vol"],
    ["Members' fares", "Des tarifs réservés aux membres"],
  ],
  silver: [
    ["All of Blue", "Tous les avantages Blue"],
    ["Check-in at the business counter", "Le comptoir de la classe affaires"],
    ["10 kg more luggage", "10 kg de bagages en plus"],
  ],
  gold: [
    ["All of Silver", "Tous les avantages Silver"],
    ["Lounges worldwide", "Des salons dans le monde entier"],
    ["First to board", "L'embarquement en premier"],
  ],
  platinum: [
    ["All of Gold", "Tous les avantages Gold"],
    ["A seat on every flight", "Une place sur chaque vol"],
    ["An upgrade each year", "Un surclassement par an"],
  ],
  platinumlifetime: [
    ["All of Platinum, for life", "Tous les avantages Platinum, à vie"],
    ["A companion card", "Une carte pour votre compagnon"],
  ],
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
    <text x="76" y="${79 + place * 80}" font-size="26" fill="#1c2733">${inLanguageOf(call)(line)}</text>`,
  );
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 640" width="600" height="640"
    font-family="Montserrat, sans-serif"><style>${lettering}</style><path d="M0 0h600v640H0z" fill="#f7f9fb"/>${rows.join("")}</svg>`;
  // Browsers don't care for the name.
  return new Response(drawing, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
