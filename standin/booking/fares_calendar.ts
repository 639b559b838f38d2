import type * as v from "valibot";
import type { CalendarMatrixCell, CalendarMatrixResponse } from "#/booking/fare/records/calendar_matrix";
import { addDays } from "../timetable/airport_time";
import type { Offer } from "./fares";
import {
  type AskedBound,
  hasCabin,
  isForSale,
  journeysOn,
  offerOf,
  priceOf,
  readyAfter,
  unitAmountOf,
} from "./fares_search";
import { dictionariesOf } from "./served_bounds";

type ServedCell = v.InferInput<typeof CalendarMatrixCell>;
type Prices = NonNullable<ServedCell["prices"]>;
type Answer = v.InferInput<typeof CalendarMatrixResponse>;

/** Days on each side of the one asked for. */
const WINDOW = 3;

const unavailable = (reason: string) => ({
  availabilityStatus: { value: "unavailable", unavailabilityReasonCodes: [reason] },
});

const daysAround = (date: string, days: number): readonly string[] =>
  Array.from({ length: 2 * days + 1 }, (_, day) => addDays(date, day - days));

/** What a fare costs in the cabin searched for: the same that the list says. */
interface Priced {
  readonly offer: Offer;
  readonly prices: Required<Pick<Prices, "unitPrice" | "totalPrice">>;
}

/** The cheapest fare of a day comes first. */
function faresOn(asked: AskedBound, date: string): readonly Priced[] {
  const [searched] = asked.families;
  const families = asked.families.filter(({ commercialCode }) => commercialCode === searched?.commercialCode);
  return journeysOn(asked, date)
    .filter(isForSale)
    .flatMap((journey) =>
      families.filter((family) => hasCabin(journey, family)).map((family) => offerOf(asked, journey, family)),
    )
    .map((offer) => ({
      offer,
      prices: {
        unitPrice: priceOf(offer, ["ADT"], asked.currency),
        totalPrice: priceOf(offer, asked.travelers, asked.currency),
      },
    }))
    .sort((one, other) => unitAmountOf(one.prices.unitPrice) - unitAmountOf(other.prices.unitPrice));
}

/** There and back on two days. Nobody can go back before they have arrived. */
function pairOf(theres: readonly Priced[], back: AskedBound, date: string): Prices | undefined {
  for (const there of theres) {
    const [home] = faresOn({ ...back, earliest: readyAfter(there.offer) }, date);
    if (home) return sumOf(there.prices, home.prices);
  }
  return undefined;
}

/**
 * The week around a day, of which some can't be booked. Nothing stands against the day of a way back: people with their flight there in
 * hand read in its list that nobody flies. Called unavailable, it would lead them to the pairs of days, where they would choose the same
 * ones again.
 */
export function weekOf(asked: AskedBound, soldOut: string | undefined, language: string): Answer {
  const cells = daysAround(asked.date, WINDOW).map((departureDate): ServedCell => {
    if (departureDate === soldOut) return { departureDate, ...unavailable("soldOut") };
    const prices = faresOn(asked, departureDate)[0]?.prices;
    if (prices) return { departureDate, prices };
    const isWayBack = asked.earliest > 0 && departureDate === asked.date;
    return { departureDate, ...(!isWayBack && unavailable("noFlight")) };
  });
  return answerWith(cells, asked, language);
}

/** Pairs of days for the way there and back, or days alone for one way. On `soldOut`, nobody can leave. */
export function matrixOf(
  out: AskedBound,
  back: AskedBound | undefined,
  flexibility: number,
  soldOut: string | undefined,
  language: string,
): Answer {
  const returnDates = back ? daysAround(back.date, flexibility) : [];
  const cells = daysAround(out.date, flexibility).flatMap((departureDate): ServedCell[] => {
    const theres = departureDate === soldOut ? [] : faresOn(out, departureDate);
    const cellOf = (prices: Prices | undefined) => (prices ? { prices } : unavailable("noFlight"));
    if (!back) return [{ departureDate, ...cellOf(theres[0]?.prices) }];
    return returnDates.map((returnDate) => ({
      departureDate,
      returnDate,
      ...cellOf(returnDate < departureDate ? undefined : pairOf(theres, back, returnDate)),
    }));
  });
  return answerWith(cells, out, language);
}

function sumOf(one: Prices, other: Prices): Prices {
  const both = (kind: "unitPrice" | "totalPrice") => {
    const [first, second] = [one[kind], other[kind]];
    const sum = (part: "original" | "discount") => ({
      currencyCode: first?.original?.currencyCode,
      amount:
        ((first?.[part] ?? first?.original)?.amount ?? 0) +
        ((second?.[part] ?? second?.original)?.amount ?? 0),
    });
    return {
      original: sum("original"),
      ...((first?.discount || second?.discount) && { discount: sum("discount") }),
    };
  };
  return { unitPrice: both("unitPrice"), totalPrice: both("totalPrice") };
}

function answerWith(cells: readonly ServedCell[], { currency }: AskedBound, language: string): Answer {
  const amountOf = ({ prices }: ServedCell) =>
    prices?.unitPrice ? unitAmountOf(prices.unitPrice) : Number.POSITIVE_INFINITY;
  const lowest = Math.min(...cells.map(amountOf));
  return {
    errors: [],
    warnings: [],
    data: {
      calendar: cells.map((cell) => ({
        ...cell,
        isCheapestFare: cell.prices ? amountOf(cell) === lowest : undefined,
        isDiscounted: cell.prices ? Boolean(cell.prices.unitPrice?.discount) : undefined,
      })),
    },
    dictionaries: dictionariesOf([], language, currency),
  };
}
