import { observer } from "mobx-react-lite";
import { isRailFlight } from "#/checkin/journeys/rules/flight_facts";
import type { CheckInFlight, CheckInFlightPoint, CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { AirlineMark } from "#/travel/flights/airline_mark";
import {
  flightNumberText,
  formatJourneyDuration,
  formatJourneyStops,
  formatTripDuration,
} from "#/travel/flights/flight_texts";
import styles from "./check_in_itinerary_sheet.module.css";

interface Props {
  journey: CheckInJourney;
  onClose: () => void;
}

/** Every flight and train of a journey. `openCheckInItinerary` opens it. */
export const CheckInItinerarySheet = observer(function CheckInItinerarySheet({ journey, onClose }: Props) {
  const { flights } = journey;
  return (
    <div className={styles.sheet}>
      <header className={styles.header}>
        <h2 id={useTitleId()}>{translate("check_in_journey_selection_itinerary_detail")}</h2>
        <TapArea label={ownText`close`} onTap={onClose}>
          <AppSvgIcon name="icon_close" size={24} color="primary2.base" />
        </TapArea>
      </header>
      <p>{translate("book_flight_time_depart")}</p>
      <hr className={styles.rule} />
      <p className={styles.date}>{clockText(flights[0]?.departure, "EEE, dd MMM yyyy")}</p>
      <p>
        {formatJourneyDuration(flights)}
        {formatJourneyStops(flights.length)}
      </p>
      <ol className={styles.flights}>
        {flights.map((flight, place) => (
          <li key={flight.id ?? place}>
            <FlightSection flight={flight} cabin={cabinOf(journey, flight)} />
            <Connection journey={journey} place={place} />
          </li>
        ))}
      </ol>
    </div>
  );
});

/** A time as the clock at the airport shows it. */
const clockText = (point: CheckInFlightPoint | undefined, pattern: string): string =>
  formatDateWithPattern(parseApiDateTime(point?.dateTime, { stripZone: true }), pattern);

const cabinOf = ({ journeyElements }: CheckInJourney, { id }: CheckInFlight): string | undefined =>
  journeyElements.find(({ flightId }) => flightId === id)?.cabin;

const FlightSection = observer(function FlightSection({
  flight,
  cabin,
}: {
  flight: CheckInFlight;
  cabin: string | undefined;
}) {
  const { departure, arrival, duration } = flight;
  const isRail = isRailFlight(flight);
  const saysNothing = departure?.terminal === "" && arrival?.terminal === "";
  return (
    <section className={styles.flight}>
      <div className={styles.ends}>
        <End point={departure} isRail={isRail} />
        <div className={styles.way}>
          <AppSvgIcon name={isRail ? "ci_train" : "ci_ic_plane"} size={24} color="primary1.base" />
          <span>{formatTripDuration(duration)}</span>
        </div>
        <End point={arrival} isRail={isRail} />
      </div>
      {!saysNothing && <hr />}
      {cabin && <CabinChip cabin={cabin} />}
      <p className={styles.caption}>{translate("check_in_operated_by")}</p>
      <p className={styles.operator}>
        {operatorOf(flight)} <AirlineMark flight={flight} size={25} />
      </p>
      {isRail && <p className={styles.caption}>{translate("check_in_detail_reference_number")}</p>}
      <p>{flightNumberText(flight.flightDesignator?.marketing, isRail ? " " : "")}</p>
    </section>
  );
});

const End = observer(function End({
  point,
  isRail,
}: {
  point: CheckInFlightPoint | undefined;
  isRail: boolean;
}) {
  const { terminal } = point ?? {};
  return (
    <div className={styles.end}>
      <span>{clockText(point, "EEE, dd MMM")}</span>
      <strong>{clockText(point, "HH:mm")}</strong>
      <strong>{point?.airportCode}</strong>
      <span>{point?.airportName}</span>
      {isRail && terminal !== undefined ? (
        <span>{translate("train_station")}</span>
      ) : (
        terminal && <span>{`${translate("boarding_pass_card_terminal")} ${terminal}`}</span>
      )}
    </div>
  );
});

/** The cabins by what answers call them: some have the letters of the booking engine, others its words. */
const cabins: Readonly<Record<string, { readonly name: string; readonly label: string }>> = {
  F: { name: "first", label: "seat_business_suite" },
  FIRST: { name: "first", label: "seat_business_suite" },
  J: { name: "business", label: "seat_business" },
  BUSINESS: { name: "business", label: "seat_business" },
};
const economy = { name: "economy", label: "seat_economy" };

const CabinChip = observer(function CabinChip({ cabin }: { cabin: string }) {
  const { name, label } = cabins[cabin.toUpperCase()] ?? economy;
  return (
    <span className={styles.cabin} data-cabin={name}>
      {translate(label)}
    </span>
  );
});

/** The name of whoever flies. Flights with these numbers are flown for the airline under a name of their own. */
function operatorOf({ flightDesignator }: CheckInFlight): string | undefined {
  const { airlineCode, flightNumber = "" } = flightDesignator?.marketing ?? {};
  const number = /^\d+$/.test(flightNumber) ? Number(flightNumber) : 0;
  if (airlineCode === "ZQ" && number >= 3000 && number <= 3999) return "Corallo";
  return flightDesignator?.operating?.airlineName;
}

/** What lies between a flight and the next one. */
const Connection = observer(function Connection({
  journey: { flights },
  place,
}: {
  journey: CheckInJourney;
  place: number;
}) {
  const flight = flights[place];
  const next = flights[place + 1];
  const layover = formatTripDuration(flight?.layover ?? 0);
  if (next && isRailFlight(next)) {
    const city = flight?.arrival?.cityName ?? "";
    return (
      <div className={styles.connection}>
        {flight?.layover !== undefined && (
          <p>
            <AppSvgIcon name="ci_ic_timer" size={20} color="primary1.base" />
            <span>
              {translate("check_in_detail_train_station_full_info", {
                count: flights.length - 1,
                time: layover,
                city,
              })}
            </span>
          </p>
        )}
        <div>
          <AppSvgIcon name="ci_ic_arrow" size={20} color="primary1.base" />
          <LinkedText
            text={translate("check_in_detail_train_station_1")}
            spans={[{ key: "second", text: translate("check_in_detail_train_station_2") }]}
          />
        </div>
      </div>
    );
  }
  if (!flight?.layover) return null;
  return (
    <div className={styles.connection}>
      <p>
        <AppSvgIcon name="ci_ic_timer" size={20} color="primary1.base" />
        <span>{`${translate("check_in_layover")} . ${layover}`}</span>
      </p>
    </div>
  );
});
