import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { FlightResultCtrl } from "./flight_result_ctrl";
import styles from "./flight_route_header.module.css";

/** From where to where. Without a route its place stays free, so that the days below don't move. */
export const FlightRouteHeader = observer(function FlightRouteHeader({
  route,
}: {
  route: FlightResultCtrl["route"];
}) {
  return (
    <div className={styles.header}>
      <span className={styles.code}>{route?.origin}</span>
      <span className={styles.mark}>
        {route && <AppSvgIcon name="one_way_airplane_icon" size={24} color="primary1.base" />}
      </span>
      <span className={`${styles.code} ${styles.end}`}>{route?.destination}</span>
      <span className={styles.city}>{route?.originCity}</span>
      <span className={`${styles.city} ${styles.end}`}>{route?.destinationCity}</span>
    </div>
  );
});
