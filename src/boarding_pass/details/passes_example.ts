import type { BoardingPassCard, BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";

const CITIES = { SIN: "Singapore", SYD: "Sydney", AKL: "Auckland", PER: "Perth", QVZ: "Kelvara" };

interface Example {
  readonly pnr: string;
  /** In how many hours the flight leaves. */
  readonly leavesIn: number;
  readonly travellers?: number;
  readonly destination?: keyof typeof CITIES;
  readonly downloadUrl?: string;
}

/** A flight from London with its passes, as the phone keeps them. */
export function exampleGroup(example: Example): BoardingPassGroup {
  const { pnr, leavesIn, travellers = 1, destination = "SIN", downloadUrl } = example;
  const departure = new Date(Date.now() + leavesIn * 3_600_000).toISOString();
  const boarding = new Date(Date.parse(departure) - 45 * 60_000).toISOString();
  const pass = (_: unknown, place: number): BoardingPassCard => ({
    id: `${pnr} ${destination} ${place}`,
    header: {
      flightNumber: "ZQ52",
      departureAirportCode: "LHR",
      departureTerminal: "3",
      arrivalAirportCode: destination,
    },
    body: { departureDateTime: `${departure.slice(0, 19)}.000`, boardingTime: boarding, gate: "B14" },
    bodyAdditional: {
      recloc: pnr,
      eticket: `70043683294${String(place).padStart(2, "0")}`,
      sequence: `02${place}`,
      legs: [
        {
          departure: {
            locationCode: "LHR",
            location: { cityName: "London" },
            dateTimeConsideringTimezone: departure,
          },
          arrival: { locationCode: destination, location: { cityName: CITIES[destination] } },
          seat: { cabin: "Y", seatNumber: `41${"ABCDEFGHJ"[place]}` },
        },
      ],
    },
    footer: {
      passenger: { names: [{ firstName: `Ada ${"I".repeat(place + 1)}`, lastName: "Marlow" }] },
      zone: "2",
      qrCode:
        `M1MARLOW/ADA          E${pnr} LHR${destination}ZQ 0052 001Y041A002${place} 147>60B6WW6001BZQ`.padEnd(
          150,
        ),
    },
    downloadUrl,
  });
  return {
    originCode: "LHR",
    destinationCode: destination,
    pnr,
    boardingPasses: Array.from({ length: travellers }, pass),
  };
}
