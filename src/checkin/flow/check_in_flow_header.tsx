import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { CheckInFlowCtrl } from "./check_in_flow_ctrl";
import styles from "./check_in_flow_header.module.css";
import { countTravellers, flightDate, journeyRoute } from "./journey_summary";

/** Which journey people check in for, and how far they have come. */
export const CheckInFlowHeader = observer(function CheckInFlowHeader({
  journey,
}: {
  journey: CheckInJourney;
}) {
  const { index = 0, items } = useCtrl(CheckInFlowCtrl).steps;
  const infants = countTravellers(journey, "INF");
  return (
    <JourneyHeader
      date={flightDate(journey)}
      route={journeyRoute(journey)}
      moreLabel={ownText`More Button`}
      progress={(index + 1) / (items.length + 1)}
    >
      <TravellerCount
        icon="ci_ic_pax"
        label={ownText`passengers`}
        count={journey.travelers.length - infants}
      />
      {infants > 0 && <TravellerCount icon="ci_ic_infant" label={ownText`infants`} count={infants} />}
    </JourneyHeader>
  );
});

interface Props {
  date: string;
  route: string;
  /** What a screen reader says for the button that shows all of the journey. */
  moreLabel: string;
  /** The part of the way that lies behind people. */
  progress: number;
  /** Who travels. */
  children: ReactNode;
}

/** The head of all pages on the way through check-in. */
export const JourneyHeader = observer(function JourneyHeader(header: Props) {
  const flow = useCtrl(CheckInFlowCtrl);
  return (
    <header className={styles.header}>
      <div className={styles.texts}>
        <p>{header.date}</p>
        <p className={styles.route}>
          <span>{header.route}</span>
          <span>•</span>
          {header.children}
        </p>
      </div>
      <TapArea label={header.moreLabel} onTap={() => flow.openDetails()}>
        <span className={styles.more}>
          <AppSvgIcon name="chevron_down" color="primary1.base" />
        </span>
      </TapArea>
      <div className={styles.progress} style={{ inlineSize: `${header.progress * 100}%` }} />
    </header>
  );
});

export const TravellerCount = observer(function TravellerCount({
  icon,
  label,
  count,
}: {
  icon: string;
  label: string;
  count: number;
}) {
  return (
    <span className={styles.count}>
      <AppSvgIcon name={icon} size={20} color="primary2.base" label={label} />
      {count}
    </span>
  );
});
