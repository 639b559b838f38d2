import { setTimeout as wait } from "node:timers/promises";
import { today } from "#/core/dates/calendar_days";
import type { HolidayResponse, LowestFareResponse } from "#/travel/calendar/calendar_records";
import { slot } from "../core/browsers";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { currencyFrom, lowestFare, shortAmount, yearFrom } from "./search_fares";
import { holidaysOf } from "./search_holidays";

export const service = new Service();

/** How often a browser has asked for the fares of the route that answers its first request last. */
const asked = slot(() => ({ times: 0 }));

service.gateway.get("/api/rest/mobileservices/booking/tickets/lowest-fare", async (call) => {
  const [origin = "", destination = "", departure] = ["origin", "destination", "departureDate"].map((name) =>
    call.query[name] === undefined ? undefined : String(call.query[name]),
  );
  const route = `${origin}-${destination}`;
  if (route === "QVZ-OSL") fail(404, "118", "There are no fares for this route");
  if (route === "QVZ-ZRH") return { data: { items: "none" } };
  const isFirst = call.memory(asked).times++ === 0;
  if (route === "QVZ-VIE" && isFirst) await wait(3000);
  const currency = currencyFrom(origin);
  const priced = yearFrom(today()).flatMap((date) => {
    const isWayBack = departure !== undefined && date > departure;
    const [from, to] = isWayBack ? [destination, origin] : [origin, destination];
    const amount = lowestFare(from, to, date, currency);
    return amount === undefined ? [] : [{ date, amount }];
  });
  const lowest = new Map<string, number>();
  for (const { date, amount } of priced) {
    const month = date.slice(0, 7);
    lowest.set(month, Math.min(amount, lowest.get(month) ?? amount));
  }
  const items = priced.map(({ date, amount }) => ({
    date,
    amount: String(amount),
    isLowestFare: amount === lowest.get(date.slice(0, 7)),
    displayAmount: shortAmount(amount, currency, call.language),
  }));
  return { data: { items, currency } } satisfies LowestFareResponse;
});

const holidays = "/api/rest/mobileservices/booking/holidays/";

service.gateway.get(
  `${holidays}:country`,
  (call): HolidayResponse => ({
    data: { items: holidaysOf(call.param("country"), inLanguageOf(call)) },
  }),
);

/** No holidays for people who have chosen no country. */
service.gateway.get(holidays, (): HolidayResponse => ({ data: { items: [] } }));
