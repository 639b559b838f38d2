import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { TripStatusCard } from "#/design/cards/content/trip_status_card";
import { translate } from "#/toolkit/translations";
import { statusCodeOf } from "#/trips/rules/flight_now";
import type { FlightStatusLeg } from "#/trips/store/flight_status";
import {
  type FlightStatusCode,
  flightStatusLabels,
  isFlightStatusCode,
} from "#/trips/store/flight_status_codes";
import { describeFlight } from "./flight_status_texts";

const colours: Readonly<Record<FlightStatusCode, string>> = {
  "ON-TIME": "semantic1.base",
  ARRIVED: "semantic1.base",
  DEPART: "semantic2.base",
  RETURNED: "semantic2.base",
  CANCELLED: "neutral2.udark",
  RETIMED: "semantic7.base",
  DELAYED: "semantic7.base",
  "RE-ROUTED": "semantic7.base",
  DIVERTED: "semantic7.base",
};

const dark = (type: string) => ({ type, color: "primary2.base" });

const look = {
  dividerColour: "neutral2.base",
  headlineStyle: dark("b2b"),
  detailStyle: dark("b3bk"),
  timeStyle: dark("h4"),
  suffixStyle: dark("captSmall"),
  middleNoteStyle: dark("captSmallbk"),
  footnoteStyle: dark("captSmallbk"),
  centreMark: <AppSvgIcon name="one_way_airplane_icon" color="primary1.base" />,
};

/** One flight with where it stands. */
export const FlightStatusItem = observer(function FlightStatusItem({
  flight,
  phoneCity,
}: {
  flight: FlightStatusLeg;
  phoneCity: string;
}) {
  const code = statusCodeOf(flight);
  return (
    <li>
      <TripStatusCard
        {...look}
        {...describeFlight(flight, phoneCity)}
        {...(isFlightStatusCode(code) && {
          statusText: translate(flightStatusLabels[code]),
          statusDotColour: colours[code],
        })}
      />
    </li>
  );
});
