import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { ConfirmedPassenger } from "#/checkin/confirmation/rules/confirmed_passengers";
import { tellingName } from "#/checkin/service/traveller_names";
import { withInfant } from "#/core/people_names";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { withColon } from "#/design/base/texts/with_colon";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_rows.module.css";

interface Props {
  passengers: readonly ConfirmedPassenger[];
  /** Whether a cancellation may have worked. Then nobody is told that they are checked in. */
  isUnsure: boolean;
  /** Changes the contacts of a passenger. Without it, nobody can. */
  onEdit: ((passenger: ConfirmedPassenger) => unknown) | undefined;
}

/** Who has been checked in, and who hasn't quite. */
export const PassengerRows = observer(function PassengerRows({ passengers, isUnsure, onEdit }: Props) {
  return (
    <ul className={styles.rows}>
      {passengers.map((passenger, place) => (
        <PassengerRow
          key={passenger.traveller.id ?? place}
          name={withInfant(
            tellingName(passenger.traveller),
            passenger.infant && tellingName(passenger.infant),
          )}
          onEdit={onEdit && (() => onEdit(passenger))}
        >
          {!isUnsure && <Status {...passenger} />}
          <FrequentFlyer {...passenger} />
        </PassengerRow>
      ))}
    </ul>
  );
});

interface RowProps {
  name: string;
  onEdit?: (() => unknown) | undefined;
  /** The lines below the name. */
  children: ReactNode;
}

export const PassengerRow = observer(function PassengerRow({ name, onEdit, children }: RowProps) {
  const edit = translate("check_in_confirmation_edit_pax_label");
  return (
    <li className={styles.row}>
      <AppSvgIcon name="ci_ic_pax" size={24} color="primary2.base" />
      <span className={styles.texts}>
        <strong>{name}</strong>
        {children}
      </span>
      {onEdit && (
        <TapArea label={`${withColon(edit)} ${name}`} onTap={onEdit}>
          <span className={styles.edit}>{edit}</span>
        </TapArea>
      )}
    </li>
  );
});

const COLLECT_PASS = {
  icon: "circle-exclamation",
  text: "check_in_confirmation_collect_boarding_pass_des",
  colour: "semantic4.base",
};
const looks = {
  accepted: { icon: "ci_check_circle", text: "check_in_confirmation_checked_in", colour: "semantic1.base" },
  standBy: { icon: "ic_timer", text: "check_in_journey_announcement_standby", colour: "semantic3.base" },
  notAccepted: COLLECT_PASS,
  rejected: COLLECT_PASS,
};

/** How it stands with a passenger. Only staff read that they are on standby. */
const Status = observer(function Status({ traveller, status }: ConfirmedPassenger) {
  if (!status || (status === "standBy" && !traveller.staffCategory)) return null;
  const { icon, text, colour } = looks[status];
  return (
    <span className={styles.status} style={{ color: cssColor(colour) }}>
      <AppSvgIcon name={icon} size={15} color={colour} />
      <span>{translate(text)}</span>
    </span>
  );
});

const FrequentFlyer = observer(function FrequentFlyer({ traveller }: ConfirmedPassenger) {
  const { frequentFlyerId } = traveller.frequentFlyer ?? {};
  if (!frequentFlyerId) return null;
  return <span>{translate("check_in_confirmation_flyer_id_label") + frequentFlyerId}</span>;
});
