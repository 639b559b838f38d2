import { readdir, readFile } from "node:fs/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { lettering } from "../design/lettering";
import { inLanguageOf, type Text } from "../home/local_content";

/** The pictures of members' cards, and of what each tier brings. There is no special silver card. */
export const service = new Service();

const folder = "/content/dam/kvr/mobile_app";

/** The pictures of cards. Phones get no drawings, which would take them far longer to show. */
const cards = new Set(await readdir(new URL("cards", import.meta.url)));

const benefits: Readonly<Record<string, readonly Text[]>> = {
  blue: [
    ["Points on every flight", "Des points à chaque vol"],
    ["Members' fares", "Des tarifs réservés aux membres"],
  ],
  silver: [
    ["All of Blue", "Tous les avantages Blue"],
    ["Check-in at the business counter", "Le comptoir de la classe Affaires"],
    ["One bag more", "Un bagage de plus"],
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
  const height = 50 + lines.length * 100;
  const rows = lines.map((line, place) => {
    const y = 75 + place * 100;
    return `<circle cx="56" cy="${y}" r="20" fill="#14694a"/>
    <path d="M46 ${y}l8 8 14-16" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>
    <text x="96" y="${y + 9}" font-size="26" fill="#1c2733">${inLanguageOf(call)(line)}</text>`;
  });
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 ${height}" width="600" height="${height}"
    font-family="Montserrat, sans-serif"><style>${lettering}</style><rect width="600" height="${height}" rx="28" fill="#f0f4f8"/>${rows.join("")}</svg>`;
  // Browsers show a drawing whatever its name ends in.
  return new Response(drawing, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
