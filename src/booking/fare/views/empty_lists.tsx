import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import type { Press } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./empty_lists.module.css";

/** The words for a list of which the filter has left nothing. */
export const NoFareForFilterView = observer(function NoFareForFilterView({ onReset }: { onReset: Press }) {
  return (
    <EmptyList
      title={translate("booking_fare_selection_no_fare_filter_title")}
      description={translate("booking_fare_selection_no_fare_filter_desc")}
      wayOut={translate("booking_fare_selection_no_fare_filter_reset")}
      onWayOut={onReset}
    />
  );
});

/** The words for a day on which nobody flies there. */
export const NoFlightView = observer(function NoFlightView({ onNewSearch }: { onNewSearch: Press }) {
  return (
    <EmptyList
      title={translate("booking_fare_selection_no_flight_title")}
      description={translate("booking_fare_selection_no_flight_desc")}
      wayOut={translate("booking_fare_selection_no_flight_new_search_btn")}
      onWayOut={onNewSearch}
    />
  );
});

const EmptyList = observer(function EmptyList(list: {
  title: string;
  description: string;
  wayOut: string;
  onWayOut: Press;
}) {
  return (
    <div className={styles.list}>
      <AppSvgIcon name="ic_no_flight" size={88} color="neutral2.base" />
      <div role="status">
        <p className={styles.title}>{list.title}</p>
        <p className={styles.description}>{list.description}</p>
      </div>
      <AppButton label={list.wayOut} padding="13px 30px" onPress={list.onWayOut} />
    </div>
  );
});
