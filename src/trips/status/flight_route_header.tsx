import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { FlightResultCtrl } from "./flight_result_ctrl";
import styles from "./flight_route_header.module.css";

/** The route of a flight. Without one its place stays free, so that the days below don't move. */
export const FlightRouteHeader = observer(function FlightRouteHeader({
  route,
}: {
  route: FlightResultCtrl["route"];
}) {
  return (
    <div className={styles.header}>
      <div className={styles.codes}>
        <span>{route?.origin}</span>
        {route && <AppSvgIcon name="one_way_airplane_icon" size={24} color="primary1.base" />}
        <span>{route?.destination}</span>
      </div>
      <div className={styles.cities}>
        <span>{route?.originCity}</span>
        <span>{route?.destinationCity}</span>
      </div>
    </div>
  );
});
