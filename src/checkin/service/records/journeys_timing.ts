import { decode } from "#/core/http/decoding";
import type { Timing } from "#/toolkit/timing";
import { CheckInJourneysResponse } from "./journeys";

const counted = <Item>(count: number, make: (place: number) => Item): Item[] =>
  Array.from({ length: count }, (_, place) => make(place));

const point = (airportCode: string, day: number) => ({
  airportName: `${airportCode} International Airport`,
  cityCode: airportCode,
  cityName: "Kelvara",
  countryCode: "DV",
  dateTime: `2027-03-0${day + 1}T08:10:00+02:00`,
  terminal: "1",
  airportCode,
});
const carrier = { airlineCode: "ZQ", airlineName: "Talvora", flightNumber: "52" };
const reason = { code: 600030, name: "NO_DOCUMENTS", showNotification: true, severity: "warning" };
const eligibility = { status: "eligible", ineligibleReasons: [reason] };

/** An answer with nine travellers on four flights. */
const answer = JSON.stringify({
  data: [
    {
      id: "journey",
      acceptance: { isAccepted: false, nonCheckedIn: counted(36, String), checkedIn: [] },
      acceptanceEligibility: eligibility,
      flights: counted(4, (day) => ({
        id: `ZQ52-${day}`,
        flightDesignator: { marketing: carrier, operating: carrier },
        arrival: point("LHR", day),
        departure: point("QVZ", day),
        duration: 15000,
      })),
      travelers: counted(9, (id) => ({
        id: `TRV-${id}`,
        name: { firstName: "Ada", lastName: "Marlow", title: "MS" },
        contacts: { email: "ada@example.com", phoneNumber: "7700900142", countryPhoneExtension: "44" },
        frequentFlyer: { frequentFlyerId: "800214776", companyCode: "ZQ" },
        passengerTypeCode: "ADT",
      })),
      journeyElements: counted(36, (place) => ({
        journeyElementId: String(place),
        flightId: `ZQ52-${place % 4}`,
        travelerId: `TRV-${place % 9}`,
        orderId: "K4TR7M",
        acceptanceEligibility: eligibility,
        cabin: "economy",
        checkInStatus: "accepted",
        seat: { seatNumber: "42A", seatCharacteristicsCodes: ["W"] },
      })),
      services: {
        byFlights: Object.fromEntries(
          counted(4, (day) => [
            `ZQ52-${day}`,
            counted(9, (id) => ({ id: `${id}`, travelerId: `TRV-${id}`, quantity: 1, type: "LOUG" })),
          ]),
        ),
      },
    },
  ],
});

export default {
  name: "reading the journeys of nine travellers",
  limit: 10,
  run: () => decode(JSON.parse(answer), CheckInJourneysResponse),
} satisfies Timing;
