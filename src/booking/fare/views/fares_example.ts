import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import type { BookingDictionaries, DictionaryFlight } from "#/booking/model/dictionaries";
import type { FareAttributeData, FareCharacteristic } from "#/booking/model/fare_attributes";
import type {
  AirBoundGroup,
  AirBoundOffer,
  FlightSearchResponse,
} from "#/booking/model/flight_search_response";
import type { PriceBreakdown } from "#/booking/model/prices";

// Flights and fares of every kind, for the gallery and for tests.

const price = (amount: number, discounted?: number): PriceBreakdown => ({
  original: { currencyCode: "GBP", amount, taxes: undefined },
  discount:
    discounted === undefined ? undefined : { currencyCode: "GBP", amount: discounted, taxes: undefined },
  base: undefined,
});

const families = ["LIGHT", "VALUE", "COMFORT", "FLEX", "FLEXPLUS"] as const;
const cabins = ["eco", "business"] as const;

function fare(cabin: string, family: string, flightIds: readonly string[], amount: number): AirBoundOffer {
  const unitPrice = price(amount);
  return {
    airBoundId: `${flightIds.join("-")}-${cabin}-${family}`,
    fareFamilyCode: cabin + family,
    isCheapestOffer: family === "LIGHT",
    isMixedCabin: false,
    prices: { unitPrice, totalPrice: price(amount * 2) },
    availabilityDetails: flightIds.map((flightId) => ({ flightId, cabin, seatLeft: undefined })),
    status: undefined,
    discountCode: undefined,
    cabinClass: cabin,
    priceDifference: undefined,
    extraProperties: {
      isRecommended: family === "VALUE",
      isSalesTagApplicable: undefined,
      isPreSelect: undefined,
    },
  };
}

interface ExampleFlight extends Partial<DictionaryFlight> {
  readonly airline?: string;
}

interface Example {
  /** The times of each flight with their airports, such as "07:30" and "10:45". */
  readonly flights: readonly (readonly [
    from: string,
    departs: string,
    to: string,
    arrives: string,
    ExampleFlight?,
  ])[];
  readonly days?: number;
  readonly tag?: string;
  readonly fares?: (airBound: AirBoundOffer, position: number) => AirBoundOffer;
}

const ordinary: Example = { flights: [["QVZ", "07:30", "LHR", "10:45"]] };

const examples: readonly Example[] = [
  ordinary,
  {
    flights: [["QVZ", "09:05", "LHR", "12:20"]],
    fares: (airBound, position) => ({
      ...airBound,
      prices: {
        unitPrice: price(24_900 + position * 6000, 19_920 + position * 4800),
        totalPrice: price(49_800),
      },
      discountCode: "SAVE20",
      extraProperties: { isRecommended: position === 1, isSalesTagApplicable: true, isPreSelect: undefined },
    }),
  },
  {
    flights: [
      ["QVZ", "11:00", "CDG", "14:10"],
      ["CDG", "15:30", "LHR", "15:50", { airline: "9B" }],
    ],
    fares: (airBound, position) => ({
      ...airBound,
      isMixedCabin: true,
      priceDifference: position * 4500,
      availabilityDetails: airBound.availabilityDetails.map((detail, flight) => ({
        ...detail,
        cabin: flight ? "eco" : "business",
        seatLeft: 9 - position,
      })),
    }),
  },
  {
    flights: [
      ["QVZ", "13:15", "BRU", "16:40"],
      ["BRU", "18:00", "ZYR", "20:02", { airline: "0V", aircraftCode: "TRN" }],
    ],
    tag: "TRAIN",
  },
  {
    flights: [["QVZ", "16:20", "LHR", "19:35"]],
    fares: (airBound, position) => (position === 1 ? airBound : { ...airBound, prices: undefined }),
  },
  { flights: [["QVZ", "22:40", "LHR", "01:55"]], days: 1, tag: "OVERNIGHT" },
  { flights: [["QVZ", "18:00", "LHR", "21:15", { airline: "9B" }]] },
  {
    flights: [["QVZ", "06:10", "LHR", "09:25"]],
    fares: (airBound) => ({
      ...airBound,
      status: { value: "tooCloseToDeparture", unavailabilityReasonCodes: [] },
    }),
  },
];

/** An answer with flights of two cabins and five fares each. The kinds come again until there are enough. */
export function exampleFlights(count = examples.length): FlightSearchResponse {
  const flight: Record<string, DictionaryFlight> = {};
  const airBoundGroups = Array.from({ length: count }, (_, place): AirBoundGroup => {
    const {
      flights,
      days,
      tag,
      fares = (airBound) => airBound,
    } = examples[place % examples.length] ?? ordinary;
    const ids = flights.map(([from, departs, to, arrives, { airline = "ZQ", ...more } = {}], position) => {
      const id = `F${place}-${position}`;
      const number = { airlineCode: "ZQ", airlineName: undefined, flightNumber: `${100 + place}` };
      flight[id] = {
        flightDesignator: { marketing: number, operating: { ...number, airlineCode: airline } },
        departure: { locationCode: from, dateTime: `2027-03-01T${departs}:00+11:00`, terminal: "1" },
        arrival: { locationCode: to, dateTime: `2027-03-01T${arrives}:00`, terminal: undefined },
        aircraftCode: "32N",
        aircraftName: undefined,
        flightStatus: undefined,
        suffix: undefined,
        duration: undefined,
        ...more,
      };
      return id;
    });
    return {
      boundDetails: {
        origin: { airportCode: flights[0]?.[0] },
        destination: { airportCode: flights.at(-1)?.[2] },
        duration: 11_700 * flights.length,
        segments: ids.map((flightId, position) => ({
          flightId,
          arrivalDaysDifference: position === ids.length - 1 ? days : undefined,
          connectionTime: undefined,
          departureDaysDifference: undefined,
        })),
        extraProperties: { amenities: [{ type: "wifi" }], isRecommended: undefined, tag },
      },
      airBounds: cabins.flatMap((cabin, rank) =>
        families.map((family, position) =>
          fares(fare(cabin, family, ids, 24_900 + position * 6000 + rank * 80_000), position),
        ),
      ),
    };
  });
  return {
    errors: [],
    warnings: [],
    data: { airBoundGroups },
    dictionaries: { ...exampleDictionaries, flight },
    meta: undefined,
  };
}

const exampleDictionaries: BookingDictionaries = {
  currency: { GBP: { name: "Pound", decimalPlaces: 2 } },
  fareFamilyWithServices: Object.fromEntries(
    cabins.flatMap((cabin, rank) =>
      families.map((family, position) => [
        cabin + family,
        { cabin, hierarchy: 20 - rank * 10 - position, commercialFareFamily: undefined },
      ]),
    ),
  ),
  airline: undefined,
  flight: undefined,
  location: undefined,
  traveler: undefined,
  anonymousTraveler: undefined,
  aircraft: { "32N": "Airbus A321neo" },
  facility: undefined,
};

const attribute = (id: string, icon: string, title: string, value: string): FareCharacteristic => ({
  id: `fare.${id}`,
  icon,
  localization: { title, value },
});

const characteristics = [
  attribute("cabin-bag", "cabin", "Cabin bag", "7 kg"),
  attribute(
    "bag",
    "bag",
    "Checked bag",
    "Two bags of 23 kg each, of which one may be a bicycle, a surfboard or a child's seat",
  ),
  attribute("seat", "seat", "Seat selection", "Free of charge"),
  attribute(
    "points",
    "points",
    "Pelora points",
    '75% (<a href="https://www.talvora.example/points">how they count</a>)',
  ),
  attribute("NO-change", "change", "Changes", "Not possible"),
  attribute("NO-refund", "unknown", "Refund", "Not possible"),
];

const names: Readonly<Record<string, string>> = {
  LIGHT: "Light",
  VALUE: "Value",
  COMFORT: "Comfort with a very long name for its fare",
  FLEX: "Flex",
  FLEXPLUS: "Flex Plus",
};

export const exampleFareFamilies: FareAttributeData["fareFamilies"] = Object.fromEntries(
  cabins.flatMap((cabin) =>
    families.map((family, position) => [
      cabin + family,
      {
        code: cabin + family,
        fontColor: undefined,
        localization: names[family],
        category: family,
        characteristics: position ? characteristics.slice(0, 6 - position) : characteristics,
        allowUpsell: undefined,
        upsellComparisons: [],
      },
    ]),
  ),
);

/** The days from the first to the last of March 2027 given, each with its price. */
export const exampleDays = (first: number, last: number): readonly CalendarMatrixCell[] =>
  Array.from({ length: last - first + 1 }, (_, place) => {
    const day = first + place;
    const isSoldOut = day % 7 === 3;
    return {
      departureDate: `2027-03-${String(day).padStart(2, "0")}`,
      returnDate: undefined,
      isDiscounted: undefined,
      prices: day % 7 === 5 ? undefined : { unitPrice: price(20_000 + day * 700), totalPrice: undefined },
      isCheapestFare: day % 7 === 1,
      availabilityStatus: isSoldOut
        ? { value: "unavailable", unavailabilityReasonCodes: ["soldOut"] }
        : undefined,
    };
  });
