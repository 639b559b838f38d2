import { formatDateWithPattern, formatParsedDateText, parseApiDateTime } from "#/core/dates/date_texts";
import { dayMarker } from "#/core/dates/day_marker";
import { translate } from "#/toolkit/translations";
import type { FlightStatusLeg } from "#/trips/store/flight_status";

const clock = (time: string | undefined): string => formatParsedDateText(time, "HH:mm");

const textWith = (key: string, name: string, value: string | undefined): string =>
  value ? translate(key, { [name]: value }) : "";

/** What the card of a flight says. Its times are those of the clocks at the airports. */
export function describeFlight(leg: FlightStatusLeg) {
  const { flightAtdLocal, flightEtdLocal, flightStdLocal, flightAtaLocal, flightEtaLocal, flightStaLocal } =
    leg;
  const scheduled = (time: string | undefined) =>
    translate("flight_status_schedule_time_prefix", { time: clock(time) });
  // Nobody tells the app yet.
  const unknown = (key: string) => translate(key, { number: "-" });
  return {
    headline: textWith("flight_status_flight_number", "flight_number", leg.flightNumber),
    leftPlace: textWith("flight_status_departure_location_prefix", "location", leg.origin),
    rightPlace: textWith("flight_status_arrival_location_prefix", "location", leg.destination),
    leftTime: clock(flightAtdLocal ?? flightEtdLocal),
    rightTime: clock(flightAtaLocal ?? flightEtaLocal),
    rightTimeSuffix: flightAtaLocal
      ? ""
      : dayMarker(flightAtdLocal ?? flightEtdLocal ?? flightStdLocal, flightEtaLocal ?? flightStaLocal),
    leftNote: scheduled(flightStdLocal),
    middleNote: durationText(leg.totalFlightDuration),
    rightNote: scheduled(flightStaLocal),
    detail1: unknown("flight_status_terminal_label"),
    detail2: unknown("flight_status_terminal_label"),
    detail3: unknown("flight_status_gate_label"),
    detail4: unknown("flight_status_baggage_belt_label"),
    footnote: lastModifiedText(leg.lastModified),
  };
}

/** "02:35" as "02h:35m". */
const durationText = (duration = ""): string => duration.replace(/^(\d\d):(\d\d)$/, "$1h:$2m");

/** By the phone's own clock, beside the city that this goes by. */
function lastModifiedText(lastModified: string | undefined): string {
  const time = parseApiDateTime(lastModified)?.getTime();
  if (time === undefined) return "";
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  return translate("flight_status_last_modified_label", {
    location: timeZone.split("/").at(-1)?.replaceAll("_", " ") ?? "",
    date: formatDateWithPattern(new Date(time), "HH:mm, d MMM yyyy"),
  });
}
