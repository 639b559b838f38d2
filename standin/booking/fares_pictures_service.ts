import { fail } from "../core/failure";
import { Service } from "../core/service";
import { type Cabin, cabinOf } from "./cabins";
import { siteOf } from "./site_address";

export const service = new Service();

const PICTURES = "/content/dam/zq/dsp/general";

/** The airlines that fly for each other, and their colours. */
const logos = new Map([
  ["ZQ", "#0b5c6b"],
  ["0V", "#8a4baf"],
  ["9B", "#b3541e"],
]);

/** The cabins of each type of aircraft, from the nose on. */
const cabins = new Map([
  ["32N", ["business", "economy"]],
  ["789", ["first", "business", "economy"]],
  ["351", ["first", "business", "economy"]],
]);

const picture = (svg: string): Response =>
  new Response(svg, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });

service.site.get(`${PICTURES}/operatedairlines/:name`, (call) => {
  const code = call.param("name").replace(/^icon-(.+)\.svg$/, "$1");
  const colour = logos.get(code) ?? fail(404, "404", "There is no such logo");
  return picture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><circle cx="8" cy="8" r="8" fill="${colour}"/>` +
      `<path d="M3.5 10.5 12.5 5l-2.6 6.6-2-2z" fill="#fff"/></svg>`,
  );
});

/** The place that people fly to, on the pages of their booking. */
service.site.get(`${PICTURES}/header/:name`, (call) =>
  call.context.redirect(`${siteOf(call)}/pictures/city.webp`),
);

/** A laid table for those who may order a meal before they fly. Its lower half is left to the app's words. */
service.site.get(`${PICTURES}/upsell/pre-order.png`, () =>
  picture(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 220"><path fill="#2b6cb8" d="M0 0h390v220H0z"/>' +
      '<path fill="#0d4689" d="M0 128q100-34 200-8t190-14v114H0z"/>' +
      '<g fill="none" stroke="#eaf3fc" stroke-width="5" stroke-linecap="round"><path d="M128 26v18q0 9 8 9t8-9V26M136 26v62"/>' +
      '<path d="M254 88V26q-12 12-10 36h10"/></g><circle cx="195" cy="57" r="45" fill="#fff"/>' +
      '<circle cx="195" cy="57" r="32" fill="#eaf1f7"/><path fill="#c98a4b" d="M173 58q16-24 38-7-5 24-38 7z"/>' +
      '<circle cx="189" cy="73" r="5.5" fill="#5b9a4f"/><circle cx="202" cy="74" r="5.5" fill="#5b9a4f"/>' +
      '<circle cx="211" cy="63" r="5" fill="#d95d4e"/><path fill="#f4d58a" d="M300 40h34l-4 42h-26z"/>' +
      '<path fill="#fff" opacity=".5" d="M298 30h38l-1 10h-36z"/><circle cx="72" cy="62" r="22" fill="#fff"/>' +
      '<path fill="#e9b44c" d="M57 62q2-14 15-14t15 14q0 8-15 8t-15-8z"/></svg>',
  ),
);

/** Icons of extras, drawn in lines, on a square of 24. */
const extraIcons = new Map([
  ["seat", "M7 4 8 14h9v6M8 20v-3"],
  ["baggage", "M6 8h12v12H6zM9 8V4h6v4"],
  ["bundle", "M4 8l8-4 8 4v9l-8 4-8-4zM4 8l8 4 8-4M12 12v9"],
  ["meal", "M7 3v7a2 2 0 0 0 4 0V3M9 12v9M17 3c-3 3-3 8 0 9v9"],
  ["lounge", "M5 12V8h14v4M3 12h3v4h12v-4h3v7H3z"],
  ["train", "M7 4h10v12H7zM7 11h10M8 20l2-4M16 20l-2-4"],
  ["assistance", "M12 4v8h5l2 7M12 8h4M8 11a5 5 0 1 0 7 7"],
  ["pass", "M4 7h16v4a2 2 0 0 0 0 4v3H4v-3a2 2 0 0 0 0-4z"],
  ["insurance", "M12 3l8 3v6c0 5-4 8-8 9-4-1-8-4-8-9V6z"],
]);

service.site.get("/pictures/icons/:name", (call) => {
  const path =
    extraIcons.get(call.param("name").replace(/\.svg$/, "")) ?? fail(404, "404", "There is no such icon");
  return picture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#0b5c6b" stroke-width="2" ` +
      `stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`,
  );
});

// The airline names pictures of aircraft ".png", whatever is inside.
service.site.get(`${PICTURES}/flightselect/mobile/:name`, (call) => {
  const code = call.param("name").replace(/\.png$/, "");
  const names = cabins.get(code) ?? fail(404, "404", "There is no such cabin");
  return picture(aircraftPicture(names.map((name) => cabinOf(name, code))));
});

const WIDTH = 312;
const ROW = 26;

/** Draws an aircraft with the rows and letters that people choose their seats by. */
function aircraftPicture(parts: readonly Cabin[]): string {
  let top = 100;
  const drawn = parts.flatMap(({ columns, rows }, part) => {
    const step = (WIDTH - 48) / columns.length;
    const middle = (place: number) => 24 + (place + 0.5) * step;
    const seats = rows.flatMap((row) => {
      if (typeof row !== "number") return [];
      top += ROW;
      return columns.map((letter, place) =>
        letter
          ? `<rect x="${middle(place) - 10}" y="${top}" width="20" height="20" rx="5" fill="${part < parts.length - 1 ? "#0b5c6b" : "#8fb8c0"}"/>`
          : `<text x="${middle(place)}" y="${top + 14}">${row}</text>`,
      );
    });
    top += ROW;
    return seats;
  });
  const height = top + 60;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${height}" viewBox="0 0 ${WIDTH} ${height}" ` +
    `font-family="sans-serif" font-size="10" text-anchor="middle"><rect x="4" y="4" width="${WIDTH - 8}" height="${height - 8}" ` +
    `rx="${WIDTH / 2 - 4}" fill="#fff" stroke="#8a97a3" stroke-width="2"/>${drawn.join("")}</svg>`
  );
}
