import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { addDays, today } from "#/core/dates/calendar_days";
import { hasFlexibleDates } from "./fares_specials";

const leg = (originLocationCode: string, destinationLocationCode: string, days: number) => ({
  originLocationCode,
  destinationLocationCode,
  departureDate: addDays(today(), days),
});

const fromKelvara = () => [leg("QVZ", "LHR", 20), leg("LHR", "QVZ", 27)];
const thereAndBack = (home: string) => [leg(home, "QVZ", 20), leg("QVZ", home, 27)];

interface PreparedJourney {
  readonly flightType: "o" | "r" | "m";
  readonly itineraries: () => ReturnType<typeof leg>[];
  readonly travelers?: readonly string[];
}

const journeys: Readonly<Record<string, PreparedJourney>> & { readonly return: PreparedJourney } = {
  return: { flightType: "r", itineraries: fromKelvara },
  airports: { flightType: "r", itineraries: () => [leg("QVZ", "ABZ", 20), leg("ABZ", "QVZ", 27)] },
  train: { flightType: "r", itineraries: () => [leg("QVZ", "MAN", 20), leg("MAN", "QVZ", 27)] },
  // A search for one person, who pays within a few taps.
  alone: { flightType: "o", travelers: ["ADT"], itineraries: () => [leg("QVZ", "LHR", 20)] },
  alonelater: { flightType: "o", travelers: ["ADT"], itineraries: () => [leg("QVZ", "LHR", 34)] },
  couple: { flightType: "r", travelers: ["ADT", "ADT"], itineraries: fromKelvara },
  family: { flightType: "r", travelers: ["ADT", "ADT", "CHD"], itineraries: fromKelvara },
  oneway: { flightType: "o", itineraries: () => [leg("QVZ", "LHR", 20)] },
  multicity: {
    flightType: "m",
    itineraries: () => [leg("QVZ", "LHR", 20), leg("LHR", "HND", 24), leg("HND", "QVZ", 31)],
  },
  // Where a journey begins decides on the currency and on what people read about insurance.
  london: { flightType: "r", itineraries: () => thereAndBack("LHR") },
  singapore: { flightType: "r", itineraries: () => thereAndBack("SIN") },
  sydney: { flightType: "r", itineraries: () => thereAndBack("SYD") },
  delhi: { flightType: "r", itineraries: () => thereAndBack("DEL") },
};

/**
 * A search by the name of a journey, with "flexible" behind it for people who don't mind the days, or by any promotion code in
 * capital letters for the way there and back.
 */
export function preparedSearch(id: string): BookingEntryRequest | undefined {
  const promotionCode = /^[A-Z\d]+$/.test(id) ? id : undefined;
  const [, name = "", flexible] = /^(.*?)(flexible)?$/.exec(id) ?? [];
  const journey = promotionCode ? journeys.return : new Map(Object.entries(journeys)).get(name);
  if (!journey) return undefined;
  return {
    search: {
      travelers: (journey.travelers ?? ["ADT", "ADT", "CHD", "INF"]).map((passengerTypeCode) => ({
        passengerTypeCode,
      })),
      commercialFareFamilies: ["CFFECO"],
      promotionCode,
      itineraries: journey.itineraries(),
      flightType: journey.flightType,
      extraProperties: { isFlexibleDate: Boolean(flexible) || hasFlexibleDates(promotionCode) },
    },
    flowInfo: { flowCode: "app" },
  };
}
