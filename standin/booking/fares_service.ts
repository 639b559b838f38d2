import type { FlightSearchRequest } from "#/booking/fare/calls/flight_search_calls";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { matrixOf, weekOf } from "./fares_calendar";
import { type AskedBound, askedBound, flightsFound } from "./fares_search";
import { isSituation, meetTrouble } from "./fares_specials";
import { needsSession } from "./sessions";

export const service = new Service();

service.engine.post("/booking/flight-search/flights", async (call) => {
  const asked = askedBound(call.body<FlightSearchRequest>(), needsSession(call));
  const isClosed = unbookableDay(call, asked) === asked.date;
  return meetTrouble("LIST", asked.promotionCode, flightsFound(asked, isClosed, call.language));
});

service.engine.post("/booking/flight-search/calendar", async (call) => {
  const asked = askedBound(call.body<FlightSearchRequest>(), needsSession(call));
  const day = unbookableDay(call, asked);
  const warning = day === asked.date ? /^WARN(\d+)/i.exec(asked.promotionCode ?? "")?.[1] : undefined;
  const week = weekOf(asked, day, call.language);
  return meetTrouble(
    "STRIP",
    asked.promotionCode,
    warning ? { ...week, warnings: [warningOf(warning)] } : week,
  );
});

service.engine.get("/booking/flight-search/calendar-matrix", async (call) => {
  const session = needsSession(call);
  const { departureDate, returnDate, originLocationCode, destinationLocationCode, ...query } = call.query;
  const [out, back] = [
    { originLocationCode, destinationLocationCode, departureDate },
    {
      originLocationCode: destinationLocationCode,
      destinationLocationCode: originLocationCode,
      departureDate: returnDate,
    },
  ].map(
    (_, requested, itineraries): AskedBound =>
      askedBound(
        {
          itineraries: itineraries.map((itinerary, index) => ({
            ...itinerary,
            isRequestedBound: index === requested,
          })) as FlightSearchRequest["itineraries"],
          commercialFareFamilies: String(query.commercialFareFamilies ?? "CFFECO").split(","),
          travelers: travelersOf(String(query.travelers ?? "")),
          promotionCode: query.promotionCode as string | undefined,
        },
        session,
      ),
  ) as [AskedBound, AskedBound];
  const flexibility = Number(query.flexibility);
  const soldOut = unbookableDay(call, out);
  const matrix = matrixOf(out, returnDate ? back : undefined, flexibility, soldOut, call.language);
  const helps = !/^WARN\d+ALONE$/i.test(out.promotionCode ?? "");
  return meetTrouble(
    "MATRIX",
    out.promotionCode,
    helps ? matrix : { ...matrix, warnings: [warningOf("700037")] },
  );
});

const warningOf = (code: string) => ({
  code: Number(code),
  message: "Nothing can be booked around this day",
});

/** Travellers from a text such as "2ADT,1CHD". */
const travelersOf = (counted: string) =>
  [...counted.matchAll(/(\d+)([A-Z]\w*)/g)].flatMap(([, count, passengerTypeCode]) =>
    Array.from({ length: Number(count) }, () => ({ passengerTypeCode })),
  );

/** The day on which the journey was to begin, for the promotion codes that make it unavailable. */
function unbookableDay(call: Call, { promotionCode }: AskedBound): string | undefined {
  const { itineraries = [] } = needsSession(call);
  const isMeant = isSituation(promotionCode, "NODAY") || /^WARN\d/i.test(promotionCode ?? "");
  return isMeant ? (itineraries as readonly { departureDate?: string }[])[0]?.departureDate : undefined;
}
