import type * as v from "valibot";
import type { CalendarMatrixCell, CalendarMatrixResponse } from "#/booking/fare/records/calendar_matrix";
import { addDays } from "../timetable/airport_time";
import { type AskedBound, journeysOn, offerOf, priceOf, unitAmountOf } from "./fares_search";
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

/** What the cheapest fare of a day costs in the cabin searched for: the same that the list says. */
function lowestOf(asked: AskedBound, date: string): Prices | undefined {
  const [searched] = asked.families;
  const families = asked.families.filter(({ commercialCode }) => commercialCode === searched?.commercialCode);
  const prices = journeysOn(asked, date).flatMap((journey) =>
    families.map((family) => {
      const offer = offerOf(asked, journey, family);
      return { offer, unitPrice: priceOf(offer, ["ADT"], asked.currency) };
    }),
  );
  const [lowest] = prices.sort((one, other) => unitAmountOf(one.unitPrice) - unitAmountOf(other.unitPrice));
  return (
    lowest && {
      unitPrice: lowest.unitPrice,
      totalPrice: priceOf(lowest.offer, asked.travelers, asked.currency),
    }
  );
}

/** The week around a day, of which some can't be booked. */
export function weekOf(asked: AskedBound, soldOut: string | undefined, language: string): Answer {
  const cells = daysAround(asked.date, WINDOW).map((departureDate): ServedCell => {
    if (departureDate === soldOut) return { departureDate, ...unavailable("soldOut") };
    const prices = lowestOf(asked, departureDate);
    return { departureDate, ...(prices ? { prices } : unavailable("noFlight")) };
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
  const returns = back
    ? daysAround(back.date, flexibility).map((date) => ({ date, prices: lowestOf(back, date) }))
    : [];
  const cells = daysAround(out.date, flexibility).flatMap((departureDate): ServedCell[] => {
    const there = departureDate === soldOut ? undefined : lowestOf(out, departureDate);
    if (!back) return [{ departureDate, ...(there ? { prices: there } : unavailable("noFlight")) }];
    return returns.map(({ date: returnDate, prices }) => {
      const isPossible = there && prices && returnDate >= departureDate;
      const days = { departureDate, returnDate };
      return { ...days, ...(isPossible ? { prices: sumOf(there, prices) } : unavailable("noFlight")) };
    });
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
