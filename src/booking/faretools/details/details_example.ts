import * as v from "valibot";
import { AirBound } from "#/booking/model/air_bound";
import { BookingDictionaries } from "#/booking/model/dictionaries";
import type { RouteArguments } from "#/toolkit/routes";

// A journey for the gallery and for tests: by night to one London airport, on from another, and the rest by train. Back with a
// change of terminals.

const HOUR = 3600;

type Stop = readonly [airport: string, dateTime: string, terminal?: string];

const flight = (
  [from, departs, leavesFrom]: Stop,
  [to, arrives, arrivesAt]: Stop,
  minutes: number,
  more: object,
) => ({
  departure: { locationCode: from, dateTime: departs, terminal: leavesFrom },
  arrival: { locationCode: to, dateTime: arrives, terminal: arrivesAt },
  duration: minutes * 60,
  ...more,
});

const airline = (airlineCode: string, flightNumber: string, operatingCode = airlineCode) => ({
  flightDesignator: {
    marketing: { airlineCode, flightNumber },
    operating: { airlineCode: operatingCode, flightNumber },
  },
});

const airport = (cityName: string, airportName: string, cityCode: string) => ({
  cityName,
  airportName,
  cityCode,
});

const dictionaries = v.parse(BookingDictionaries, {
  airline: { ZQ: "TALVORA", "0V": "VELMORA AIR", "9B": "CORRIDOR RAIL" },
  aircraft: { "32N": "Airbus A320neo", E90: "Embraer 190", TRN: "Train" },
  location: {
    QVZ: airport("KELVARA", "KELVARA INTERNATIONAL AIRPORT", "QVZ"),
    LHR: airport("LONDON", "LONDON HEATHROW AIRPORT", "LON"),
    LGW: airport("LONDON", "LONDON GATWICK AIRPORT", "LON"),
    LON: { cityName: "LONDON" },
    MAN: airport("MANCHESTER", "MANCHESTER AIRPORT", "MAN"),
    QQM: airport("MANCHESTER", "MANCHESTER PICCADILLY STATION", "MAN"),
  },
  flight: {
    night: flight(["QVZ", "2027-03-01T22:40:00+02:00", "1"], ["LHR", "2027-03-02T01:15:00Z", "2"], 275, {
      ...airline("ZQ", "10"),
      aircraftCode: "32N",
    }),
    onward: flight(["LGW", "2027-03-02T08:05:00Z"], ["MAN", "2027-03-02T09:05:00Z", "3"], 60, {
      ...airline("ZQ", "4012", "0V"),
      aircraftCode: "E90",
    }),
    train: flight(["MAN", "2027-03-02T10:30:00Z"], ["QQM", "2027-03-02T10:55:00Z"], 25, {
      ...airline("ZQ", "4730", "9B"),
      aircraftCode: "TRN",
    }),
    back: flight(["MAN", "2027-03-09T07:00:00Z", "3"], ["LHR", "2027-03-09T08:05:00Z", "5"], 65, {
      ...airline("ZQ", "4013", "0V"),
      aircraftCode: "E90",
    }),
    home: flight(["LHR", "2027-03-09T10:35:00Z", "2"], ["QVZ", "2027-03-09T17:00:00+02:00", "1"], 265, {
      ...airline("ZQ", "11"),
      aircraftCode: "32N",
    }),
  },
});

const bounds = v.parse(v.array(AirBound), [
  {
    originLocationCode: "QVZ",
    destinationLocationCode: "QQM",
    duration: 14.25 * HOUR,
    flights: [
      { id: "night", bookingClass: "M", arrivalDaysDifference: 1, connectionTime: 6 * HOUR + 3000 },
      {
        id: "onward",
        bookingClass: "M",
        departureDaysDifference: 1,
        arrivalDaysDifference: 1,
        connectionTime: 5100,
      },
      { id: "train", departureDaysDifference: 1, arrivalDaysDifference: 1 },
    ],
  },
  {
    originLocationCode: "MAN",
    destinationLocationCode: "QVZ",
    duration: 8 * HOUR,
    flights: [{ id: "back", bookingClass: "Y", connectionTime: 2.5 * HOUR }, { id: "home" }],
  },
]);

export const exampleDetails = {
  data: { bounds, dictionaries },
  title: "Flight details",
} satisfies RouteArguments["/booking_flight_detail"];
