import { formatDateWithPattern, formatParsedDateText, parseApiDateTime } from "#/core/dates/date_texts";
import { dayMarker } from "#/core/dates/day_marker";
import { translate } from "#/toolkit/translations";
import { formatStatusDuration } from "#/travel/flights/flight_texts";
import type { FlightStatusLeg } from "#/trips/store/flight_status";

const clock = (time: string | undefined): string => formatParsedDateText(time, "HH:mm");

const textWith = (key: string, name: string, value: string | undefined): string =>
  value ? translate(key, { [name]: value }) : "";

/** Cities that phones still know by an older name. */
const NEW_NAMES: Readonly<Record<string, string>> = {
  Calcutta: "Kolkata",
  Godthab: "Nuuk",
  Katmandu: "Kathmandu",
  Kiev: "Kyiv",
  Rangoon: "Yangon",
  Saigon: "Ho Chi Minh City",
};

let zone = { offset: Number.NaN, city: "" };

/** The city that the phone's clock goes by. Asking for it takes a while, so that is done once for each clock. */
export function phoneCity(): string {
  const offset = new Date().getTimezoneOffset();
  if (offset !== zone.offset) {
    const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
    const name = timeZone.split("/").at(-1)?.replaceAll("_", " ") ?? "";
    zone = { offset, city: NEW_NAMES[name] ?? name };
  }
  return zone.city;
}

/** What the card of a flight says. Its times are those of the clocks at the airports; the last update goes by the phone's. */
export function describeFlight(leg: FlightStatusLeg, location: string) {
  const { flightAtdLocal, flightEtdLocal, flightStdLocal, flightAtaLocal, flightEtaLocal, flightStaLocal } =
    leg;
  const scheduled = (time: string | undefined) =>
    textWith("flight_status_schedule_time_prefix", "time", clock(time));
  const departure = flightAtdLocal ?? flightEtdLocal;
  // The flight stands under the day on which it should leave.
  const day = flightStdLocal ?? departure;
  const leftTimeSuffix = dayMarker(day, departure);
  // Some numbers are unknown: nobody tells the app yet.
  const unknown = (key: string) => translate(key, { number: "-" });
  return {
    headline: textWith("flight_status_flight_number", "flight_number", leg.flightNumber),
    leftPlace: textWith("flight_status_departure_location_prefix", "location", leg.origin),
    rightPlace: textWith("flight_status_arrival_location_prefix", "location", leg.destination),
    leftTime: clock(departure),
    leftTimeSuffix,
    rightTime: clock(flightAtaLocal ?? flightEtaLocal),
    rightTimeSuffix:
      flightAtaLocal && !leftTimeSuffix
        ? ""
        : dayMarker(day, flightAtaLocal ?? flightEtaLocal ?? flightStaLocal),
    leftNote: scheduled(flightStdLocal),
    middleNote: formatStatusDuration(leg.totalFlightDuration),
    rightNote: scheduled(flightStaLocal),
    detail1: unknown("flight_status_terminal_label"),
    detail2: unknown("flight_status_terminal_label"),
    detail3: unknown("flight_status_gate_label"),
    detail4: unknown("flight_status_baggage_belt_label"),
    footnote: lastModifiedText(leg.lastModified, location),
  };
}

function lastModifiedText(lastModified: string | undefined, location: string): string {
  const time = parseApiDateTime(lastModified)?.getTime();
  if (time === undefined) return "";
  return translate("flight_status_last_modified_label", {
    location,
    date: formatDateWithPattern(new Date(time), "HH:mm, d MMM yyyy"),
  });
}
