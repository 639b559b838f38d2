import { observer } from "mobx-react-lite";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { airportNameFor, cityNameFor, type PlaceNames } from "#/booking/shared/flights/place_names";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./layover_block.module.css";
import { type LayoverType, layoverTypeOf } from "./layover_type";

interface Props {
  flight: DictionaryFlight | undefined;
  next: DictionaryFlight | undefined;
  places: PlaceNames;
}

const changes: Readonly<Record<LayoverType, string | undefined>> = {
  stop: undefined,
  terminalChange: "booking_flight_detail_count_stop_terminal",
  airportChange: "booking_flight_detail_count_stop_airport",
  trainToAirport: "booking_flight_detail_count_stop_station",
  airportToTrain: "booking_flight_detail_count_stop_station",
};

/** Where people wait for their next flight, and how they get there. */
export const LayoverBlock = observer(function LayoverBlock({ flight, next, places }: Props) {
  const type = layoverTypeOf(flight, next);
  const code = flight?.arrival?.locationCode;
  const place = type === "airportChange" ? cityNameFor(places, code) : airportNameFor(places, code);
  const change = changes[type];
  const way = wayOf(type, next, places);
  return (
    <div className={styles.block}>
      <p className={styles.stop}>
        <AppSvgIcon name="ic_timer" size={16} color="primary1.base" label={ownText`timer`} />
        <span>
          {translate("booking_flight_detail_count_stop", { city: place })}
          {change && ` · ${translate(change)}`}
        </span>
      </p>
      {way && (
        <div className={styles.way}>
          <AppSvgIcon
            name="arrow-right-arrow-left"
            size={16}
            color="primary1.base"
            label={ownText`Itinerary layover`}
          />
          <LinkedText
            text={way.text}
            spans={[{ key: "name", text: way.name, style: { type: "b3b", color: "primary1.base" } }]}
            style={{ type: "b3bk", color: "primary1.base" }}
            textAlign="center"
          />
        </div>
      )}
    </div>
  );
});

/** The text of the way to the next flight, and the name that stands out in it. */
function wayOf(
  type: LayoverType,
  next: DictionaryFlight | undefined,
  places: PlaceNames,
): { readonly text: string; readonly name: string } | undefined {
  const terminal = "booking_flight_detail_change_terminal";
  const station = "booking_flight_detail_change_train";
  const fromTo = (from: string, to: string) => ({
    text: translate("booking_flight_detail_change_from_to", { from: translate(from) }),
    name: translate(to),
  });
  if (type === "trainToAirport") return fromTo(station, terminal);
  if (type === "airportToTrain") return fromTo(terminal, station);
  if (type !== "airportChange") return undefined;
  const code = next?.departure?.locationCode ?? "";
  return {
    text: translate("booking_flight_detail_change_to"),
    name: `${airportNameFor(places, code)} (${code})`,
  };
}
