import { observer } from "mobx-react-lite";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { CheckInFlowCtrl } from "./check_in_flow_ctrl";
import styles from "./check_in_flow_header.module.css";
import { countTravellers, flightDate, journeyRoute } from "./journey_summary";

/** Which journey people check in for, and how far they have come. */
export const CheckInFlowHeader = observer(function CheckInFlowHeader({
  journey,
}: {
  journey: CheckInJourney;
}) {
  const flow = useCtrl(CheckInFlowCtrl);
  const { index = 0, items } = flow.steps;
  const infants = countTravellers(journey, "INF");
  return (
    <header className={styles.header}>
      <div className={styles.texts}>
        <p>{flightDate(journey)}</p>
        <p className={styles.route}>
          <span>{journeyRoute(journey)}</span>
          <span>•</span>
          <span className={styles.count}>
            <AppSvgIcon name="ci_ic_pax" size={20} color="primary2.base" label="pax ci" />
            {countTravellers(journey, "ADT", "CHD")}
          </span>
          {infants > 0 && (
            <span className={styles.count}>
              <AppSvgIcon name="ci_ic_infant" size={20} color="primary2.base" label="infant ci" />
              {infants}
            </span>
          )}
        </p>
      </div>
      <CheckInFlowHeaderMoreButton onMore={() => flow.openDetails()} />
      <div
        className={styles.progress}
        style={{ inlineSize: `${((index + 1) / (items.length + 1)) * 100}%` }}
      />
    </header>
  );
});

const CheckInFlowHeaderMoreButton = observer(function CheckInFlowHeaderMoreButton({
  onMore,
}: {
  onMore: () => void;
}) {
  return (
    <TapArea label="More Button" onTap={onMore}>
      <span className={styles.more}>
        <AppSvgIcon name="chevron_down" color="primary1.base" />
      </span>
    </TapArea>
  );
});
