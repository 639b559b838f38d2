import { fail } from "../core/failure";
import { Service } from "../core/service";

/** The pictures of members' cards, and of what each tier brings. There is no special silver card. */
export const service = new Service();

const folder = "/content/dam/kvr/mobile_app";

const colors: Readonly<Record<string, readonly [string, string]>> = {
  blue: ["#3e86cf", "#0d4689"],
  silver: ["#8b97a5", "#434d59"],
  gold: ["#b0851e", "#5f4512"],
  platinum: ["#39485a", "#10171f"],
  gold_special: ["#b0851e", "#7a2e6b"],
  platinum_special: ["#10171f", "#7a2e6b"],
  blue_special: ["#3e86cf", "#14694a"],
};

const benefits: Readonly<Record<string, readonly string[]>> = {
  blue: ["Points on every flight", "Members' fares"],
  silver: ["All of Blue", "Check-in at the business counter", "10 kg more luggage"],
  gold: ["All of Silver", "Lounges worldwide", "First to board"],
  platinum: ["All of Gold", "A seat on every flight", "An upgrade each year"],
  platinumlifetime: ["All of Platinum, for life", "A companion card"],
};

service.site.get(`${folder}/:name`, (call) => {
  const name = call.param("name").replace(".png", "");
  const [from, to] = colors[name] ?? fail(404, "404", `There is no card "${name}"`);
  return drawing(
    620,
    390,
    `<defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/>
    </linearGradient></defs><path d="M0 0h620v390H0z" fill="url(#a)"/>
    <path d="M0 300C160 220 330 330 620 130v260H0z" fill="#000" opacity=".12"/>
    <text x="580" y="70" text-anchor="end" font-size="40" fill="#fff">Pelora</text>
    <text x="580" y="106" text-anchor="end" font-size="22" fill="#fff">${name.replace("_", " ")}</text>`,
  );
});

service.site.get(`${folder}/pelora/:name`, (call) => {
  const name = /^pelora_benefit_(\w+)\.png$/.exec(call.param("name"))?.[1] ?? "";
  const lines = benefits[name] ?? fail(404, "404", `Nothing is known of the benefits of "${name}"`);
  const rows = lines.map(
    (line, place) => `<circle cx="40" cy="${70 + place * 80}" r="14" fill="#14694a"/>
    <text x="76" y="${79 + place * 80}" font-size="26" fill="#1c2733">${line}</text>`,
  );
  return drawing(600, 640, `<path d="M0 0h600v640H0z" fill="#f7f9fb"/>${rows.join("")}`);
});

/** Browsers don't care for the name. */
const drawing = (width: number, height: number, content: string): Response =>
  new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}"
      font-family="sans-serif">${content}</svg>`,
    { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } },
  );
