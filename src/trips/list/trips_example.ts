import { readTrip, type Trip } from "#/trips/store/trip";

interface Example {
  /** In how many hours each direction leaves. */
  readonly leavesIn: readonly number[];
  readonly kind?: "ONEWAY" | "ROUNDTRIP" | "MULTICITY" | undefined;
  /** The statuses of the flights, in their order. */
  readonly statuses?: readonly string[];
  /** In how many hours an unpaid booking ends. */
  readonly heldFor?: number;
  readonly fareType?: string;
  readonly stateType?: string;
  /** The airport that all flights but the first one leave from. */
  readonly destination?: readonly [code: string, city: string];
}

const HOUR = 3_600_000;
const HOME = { airportCode: "LHR", cityName: "LONDON" };

const timeIn = (hours: number): string => new Date(Date.now() + hours * HOUR).toISOString().slice(0, 19);

/** The airline tells what the clock at the airport shows. All others lie eight hours before London. */
const clockIn = (hours: number, { airportCode }: typeof HOME): string =>
  airportCode === HOME.airportCode ? `${timeIn(hours)}+00:00` : `${timeIn(hours + 8)}+08:00`;

/** A trip as the phone keeps it, with flights of four hours. Without a kind it is a summary. */
export function exampleTrip(reference: string, example: Example): Trip {
  const { leavesIn, statuses = [], heldFor, fareType = "eco", destination = ["SIN", "SINGAPORE"] } = example;
  const there = { airportCode: destination[0], cityName: destination[1] };
  return readTrip({
    bookingReference: reference,
    lastName: "Ashworth",
    flightType: "kind" in example ? example.kind : "ONEWAY",
    paxNumber: 2,
    stateType: example.stateType ?? "manual",
    ...(heldFor !== undefined && { onHoldExpiry: `${timeIn(heldFor)}Z` }),
    bounds: leavesIn.map((hours, place) => {
      const [from, to] = place ? [there, HOME] : [HOME, there];
      const designator = { airlineCode: "ZQ", flightNumber: String(52 + place) };
      const departure = { ...from, dateTime: clockIn(hours, from) };
      const arrival = { ...to, dateTime: clockIn(hours + 4, to) };
      const flightStatus = statuses[place] ?? (hours > 0 ? "scheduled" : "departed");
      const flightDesignator = { marketing: designator, operating: designator };
      return {
        departure,
        arrival,
        segments: [{ departure, arrival, duration: 4 * 3600, fareType, flightStatus, flightDesignator }],
      };
    }),
  });
}
