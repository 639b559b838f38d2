import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import type { CheckInPassengerItem } from "#/checkin/journeys/rules/journey_items";
import { passengerName } from "#/checkin/journeys/rules/journey_people";
import { initialsOf } from "#/core/people_names";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { TravellerAvatar } from "#/travel/travellers/traveller_row";
import styles from "./passenger_row_card.module.css";

interface Props {
  passenger: CheckInPassengerItem;
  /** Status tags and seats, below the name. */
  facts?: ReactNode;
  checkbox?: ReactNode;
  errorNotice?: ReactNode;
  details: ReactNode;
  /** The switch below the details. */
  switchRow?: ReactNode;
  /** Whether people can fold the details away. */
  folds?: boolean;
}

/** One of the passengers of a journey. */
export const PassengerRowCard = observer(function PassengerRowCard(row: Props) {
  const { passenger } = row;
  const [isExpanded, setExpanded] = useState(true);
  return (
    <li className={styles.passenger}>
      <TravellerAvatar place={passenger.place} initials={initialsOf(passenger.traveller.name)} />
      <div className={styles.rest}>
        <div className={styles.top}>
          <div className={styles.lines}>
            <span className={styles.name}>{passengerName(passenger)}</span>
            {row.facts}
          </div>
          {row.folds && (
            <TapArea
              label={isExpanded ? ownText`tap to collapse` : ownText`tap to expand`}
              onTap={() => setExpanded(!isExpanded)}
            >
              <AppSvgIcon name={isExpanded ? "chevron_up" : "chevron_down"} size={24} color="primary1.base" />
            </TapArea>
          )}
          {row.checkbox}
        </div>
        {row.errorNotice}
        {isExpanded && row.details}
        {row.switchRow}
      </div>
    </li>
  );
});
