import { observer } from "mobx-react-lite";
import { useId } from "react";
import { PassengerType } from "#/booking/model/passenger_types";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_type_row.module.css";
import type { PassengersCabinCtrl } from "./passengers_cabin_ctrl";

const names = Object.fromEntries(Object.entries(PassengerType).map(([name, type]) => [type, name]));

interface Props {
  type: PassengerType;
  choice: PassengersCabinCtrl;
}

/** How many of a type travel. Beyond a limit the buttons look so, but still react: they say why nothing happens. */
export const PassengerTypeRow = observer(function PassengerTypeRow({ type, choice }: Props) {
  const id = useId();
  const { counts, rows, error } = choice;
  const key = `book_flight_passengers_${names[type]}`;
  // Where teenagers count as such, adults are older.
  const description =
    type === PassengerType.adult && rows.includes(PassengerType.teen) ? `${key}_uk_desc` : `${key}_desc`;
  return (
    <section className={styles.row} aria-labelledby={id}>
      <div className={styles.texts}>
        <p id={id}>{translate(key)}</p>
        <p>{translate(description)}</p>
      </div>
      <div className={styles.counter}>
        <TapArea label="remove pax" onTap={() => choice.decrement(type)}>
          <Step icon="pax_remove" isAtEnd={choice.isAtMinimum(type)} />
        </TapArea>
        <output>{counts[type] ?? 0}</output>
        <TapArea label="add pax" onTap={() => choice.increment(type)}>
          <Step icon="pax_add" isAtEnd={choice.isAtLimit(type)} />
        </TapArea>
      </div>
      <p role="alert" className={styles.error}>
        {error?.type === type && error.text}
      </p>
    </section>
  );
});

const Step = observer(function Step({ icon, isAtEnd }: { icon: string; isAtEnd: boolean }) {
  return (
    <span className={styles.step} data-at-end={isAtEnd}>
      <AppSvgIcon name={icon} size={18} color={isAtEnd ? "neutral2.dark" : "neutral1.base"} />
    </span>
  );
});
