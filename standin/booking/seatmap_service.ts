import type { BookingSeatMapResponse } from "#/booking/seatmap/records/booking_seat_map";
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
const STRUCK = "M12 36 36 12";

/** What each symbol of the seat map shows, in its colour. "filled" ones carry white letters or lines. */
const SYMBOLS: Readonly<Record<string, readonly [colour: string, lines: string, look?: "filled" | "pale"]>> =
  {
    selected: [BLUE, "", "filled"],
    reserved: [GREY, CROSS, "pale"],
    available: [BLUE, ""],
    chargeable: [BLUE, COIN],
    discounted: [TEAL, PERCENT],
    "blocked-seat": [GREY, STRUCK, "pale"],
    "extra-legroom": [TEAL, LEGROOM],
    "extra-legroom-bassinet": [TEAL, CRADLE, "filled"],
    "no-recline": [BLUE, UPRIGHT],
    "no-recline-chargable": [BLUE, UPRIGHT, "filled"],
    "no-recline-bassinet": [BLUE, CRADLE, "filled"],
    bassinet: [BLUE, CRADLE],
    "business-selected": [VIOLET, "", "filled"],
    "business-reserved": [GREY, CROSS, "pale"],
    "business-class": [VIOLET, ""],
    "business-class-discounted": [VIOLET, PERCENT],
    "business-class-blocked": [GREY, STRUCK, "pale"],
    "business-bassinet": [VIOLET, CRADLE],
    "business-suite": [VIOLET, "M14 32V18h20v14"],
  };

/** Without a frame. */
const SIGNS: Readonly<Record<string, readonly [colour: string, lines: string]>> = {
  exit: [RED, "M38 24H12M21 14 11 24l10 10"],
  exit_right: [RED, "M10 24h26M27 14l10 10-10 10"],
  seatmap_GN: [GREY, "M13 16h18v12a6 6 0 0 1-6 6h-6a6 6 0 0 1-6-6zM31 19h5v7h-5"],
  seatmap_LA: [GREY, "M24 9a3 3 0 1 0 .1 0M17 18h14l-3 11v10h-8V29z"],
  seatmap_SO: [GREY, "M12 14h24v22H12zM12 25h24M21 20h6M21 30h6"],
  seatmap_ST: [GREY, "M11 36h7v-7h7v-7h7v-7h6"],
  "default-empty": [GREY, "M22 24h4"],
};

service.site.get("/content/dam/zq/dsp/general/icons/seatmap/:name", (call) => {
  const name = call.param("name").replace(/\.svg$/, "");
  const [colour, lines, look] = SYMBOLS[name] ?? SIGNS[name] ?? fail(404, "404", "There is no such symbol");
  const ground = look === "filled" ? colour : look === "pale" ? "#e3e7eb" : "#fff";
  const frame =
    name in SYMBOLS
      ? `<rect x="2" y="2" width="44" height="44" rx="9" fill="${ground}" stroke="${look === "pale" ? ground : colour}" stroke-width="3"/>`
      : "";
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" fill="none" stroke-width="3.5" ` +
      `stroke-linecap="round" stroke-linejoin="round">${frame}` +
      `<path d="${lines}" stroke="${look === "filled" ? "#fff" : colour}"/></svg>`,
    { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } },
  );
});
