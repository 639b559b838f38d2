import { fail } from "../core/failure";
import { Service } from "../core/service";
import { BUSINESS_MENU, ECONOMY_MENU } from "./extras";

/** What lies on the plate, from the main part to what comes with it. */
const colours = new Map([
  ["EYCH", ["#c98a4b", "#f3ead2", "#5b9a4f"]],
  ["EYPA", ["#e9c46a", "#d95d4e", "#5b9a4f"]],
  ["EYBR", ["#f4d35e", "#b3541e", "#d95d4e"]],
  ["EYSA", ["#f08a6b", "#f1dfa8", "#5b9a4f"]],
  ["EYCU", ["#e0a030", "#f3ead2", "#5b9a4f"]],
  ["EYCB", ["#f4d35e", "#7b3f6b", "#c98a4b"]],
  ["BZFI", ["#e8ecef", "#b7d196", "#e9b44c"]],
  ["BZBE", ["#7a3e2b", "#e08a3c", "#8a4baf"]],
  ["BZMU", ["#d9c5a0", "#8b6b4a", "#5b9a4f"]],
  ["BZLO", ["#d1492e", "#e9b44c", "#b7d196"]],
  ["BZAU", ["#5d3a66", "#c2334d", "#f1f4f6"]],
  ["BZLA", ["#8f4f35", "#f0a04b", "#5b9a4f"]],
]);
const OTHERS = ["#c98a4b", "#e9c46a", "#5b9a4f"];

export const service = new Service();

/** A dish of the menus, seen from above. */
service.site.get("/pictures/dishes/:name", (call) => {
  const code = call.param("name").replace(/\.svg$/, "");
  if (![...ECONOMY_MENU, ...BUSINESS_MENU].some((dish) => dish.code === code))
    fail(404, "404", "There is no such dish");
  const [main, side, garnish] = colours.get(code) ?? OTHERS;
  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path fill="#dfe8ef" d="M0 0h96v96H0z"/>' +
    '<circle cx="48" cy="48" r="38" fill="#fff"/><circle cx="48" cy="48" r="28" fill="#f1f4f6"/>' +
    `<path fill="${main}" d="M27 48q14-24 36-10-2 22-20 22-14 0-16-12z"/>` +
    `<circle cx="58" cy="58" r="9" fill="${side}"/><circle cx="42" cy="63" r="4" fill="${garnish}"/>` +
    `<circle cx="66" cy="45" r="4" fill="${garnish}"/></svg>`;
  return new Response(svg, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
