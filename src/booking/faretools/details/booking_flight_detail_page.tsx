import { observer } from "mobx-react-lite";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide, RouteArguments } from "#/toolkit/routes";
import { FlightDetailsCtrl } from "./flight_details_ctrl";
import { FlightDetailsView } from "./flight_details_view";

export const provide: Provide<"/booking_flight_detail"> = (scope, details) =>
  scope.provide(FlightDetailsCtrl, () => new FlightDetailsCtrl(details));

export default observer(function BookingFlightDetailPage({
  title,
}: RouteArguments["/booking_flight_detail"]) {
  return <FlightDetailsView title={title} details={useCtrl(FlightDetailsCtrl)} />;
});
