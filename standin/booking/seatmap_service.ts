import type { BookingSeatMapResponse } from "#/booking/model/booking_seat_map";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { orderOf } from "./orders";
import { seatMapOf } from "./seatmaps";
import { needsSession } from "./sessions";

export const service = new Service();

service.engine.get("/booking/orders/:id/seatmaps", async (call): Promise<BookingSeatMapResponse> => {
  needsSession(call);
  return seatMapOf(call, await orderOf(call, call.param("id")), String(call.query.flightId ?? ""));
});

const [BLUE, TEAL, VIOLET, GREY, RED] = ["#0d4689", "#0b7285", "#6b3fa0", "#8a97a3", "#b3261e"];

const CROSS = "M15 15 33 33M33 15 15 33";
const LEGROOM = "M24 12v24M17 19l7-7 7 7M17 29l7 7 7-7";
const CRADLE = "M13 20c1 14 21 14 22 0zM18 34l-3 3M30 34l3 3";
const UPRIGHT = "M18 12v20h14M18 32v5M32 32v5";
const COIN = "M24 14a10 10 0 1 0 .1 0zM24 19v10";
const PERCENT = "M15 33 33 15M17 15a2 2 0 1 0 .1 0M31 29a2 2 0 1 0 .1 0";
const GALLEY = "M13 16h18v12a6 6 0 0 1-6 6h-6a6 6 0 0 1-6-6zM31 19h5v7h-5";
const RESTROOM = "M24 9a3 3 0 1 0 .1 0M17 18h14l-3 11v10h-8V29z";
const STRUCK = "M12 36 36 12";

/** Grounds of symbols: only what people have chosen stands out. */
const GROUNDS = { full: "currentColor", tinted: "#dbe7f5", pale: "#e3e7eb" };

/** What each symbol of the seat map shows, in its colour. */
const SYMBOLS: Readonly<
  Record<string, readonly [colour: string, lines: string, ground?: keyof typeof GROUNDS]>
> = {
  selected: [BLUE, "", "full"],
  reserved: [GREY, CROSS, "pale"],
  available: [BLUE, ""],
  chargeable: [BLUE, COIN],
  discounted: [TEAL, PERCENT],
  "blocked-seat": [GREY, STRUCK, "pale"],
  "extra-legroom": [TEAL, LEGROOM],
  "extra-legroom-bassinet": [TEAL, CRADLE, "tinted"],
  "no-recline": [BLUE, UPRIGHT],
  "no-recline-chargable": [BLUE, UPRIGHT, "tinted"],
  "no-recline-bassinet": [BLUE, CRADLE, "tinted"],
  bassinet: [BLUE, CRADLE],
  "business-selected": [VIOLET, "", "full"],
  "business-reserved": [GREY, CROSS, "pale"],
  "business-class": [VIOLET, ""],
  "business-class-discounted": [VIOLET, PERCENT],
  "business-class-blocked": [GREY, STRUCK, "pale"],
  "business-bassinet": [VIOLET, CRADLE],
  "business-suite": [VIOLET, "M14 32V18h20v14"],
};

/** Signs without a frame. */
const SIGNS: Readonly<Record<string, readonly [colour: string, lines: string]>> = {
  exit: [RED, "M38 24H12M21 14 11 24l10 10"],
  exit_right: [RED, "M10 24h26M27 14l10 10-10 10"],
  seatmap_GN: [GREY, GALLEY],
  seatmap_LA: [GREY, RESTROOM],
  seatmap_SO: [GREY, "M12 14h24v22H12zM12 25h24M21 20h6M21 30h6"],
  seatmap_ST: [GREY, "M11 36h7v-7h7v-7h7v-7h6"],
  galley: [GREY, GALLEY],
  restroom: [GREY, RESTROOM],
  "default-empty": [GREY, ""],
};

service.site.get("/content/dam/zq/dsp/general/icons/seatmap/:name", (call) => {
  const name = call.param("name").replace(/\.svg$/, "");
  const [colour, lines, ground] = SYMBOLS[name] ?? SIGNS[name] ?? fail(404, "404", "There is no such symbol");
  const fill = ground ? GROUNDS[ground] : "#fff";
  const edge = ground === "pale" ? fill : colour;
  const frame = `<rect x="1.5" y="1.5" width="45" height="45" rx="9" fill="${fill}" stroke="${edge}"/>`;
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" color="${colour}" fill="none" stroke-width="3" ` +
      `stroke-linecap="round" stroke-linejoin="round">${name in SYMBOLS ? frame : ""}` +
      `<path d="${lines}" stroke="${colour}"/></svg>`,
    { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } },
  );
});
