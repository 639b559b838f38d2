import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { flightStatusLabels } from "#/trips/store/flight_status_codes";
import { FlightRouteHeader } from "./flight_route_header";
import { FlightStatusItem } from "./flight_status_item";

const flight = {
  flightNumber: "ZQ016",
  origin: "QVZ",
  destination: "LHR",
  totalFlightDuration: "07:10",
  flightStdLocal: "2027-03-31T21:40:00",
  flightEtdLocal: "2027-03-31T23:15:00",
  flightStaLocal: "2027-04-01T01:50:00",
  flightEtaLocal: "2027-04-01T03:25:00",
  lastModified: "2027-03-31T16:05:00Z",
};

const route = {
  origin: "QVZ",
  destination: "LHR",
  originCity: "Kelvara",
  destinationCity: "London, with a name that goes on and on",
};

/** The search for a flight's status, and a flight in each status. The last one has a code that the app doesn't know. */
export default observer(function StatusGallery() {
  return (
    <>
      <AppSecondaryButton label="Flight status" onPress={() => appNavigator.open("/flight_status")} />
      <FlightRouteHeader route={route} />
      <ul style={{ margin: 0, padding: 0, listStyle: "none" }}>
        {[...Object.keys(flightStatusLabels), "BOARDING"].map((overallStatus) => (
          <FlightStatusItem key={overallStatus} flight={{ ...flight, overallStatus }} phoneCity="Kelvara" />
        ))}
      </ul>
    </>
  );
});
