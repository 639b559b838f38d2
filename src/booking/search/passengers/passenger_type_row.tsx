import { observer } from "mobx-react-lite";
import { useId } from "react";
import { CountStepper } from "#/design/base/buttons/count_stepper";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { PassengerType } from "#/travel/lists/passenger_types";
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
        <CountStepper
          count={counts[type] ?? 0}
          isAtStart={choice.isAtMinimum(type)}
          isAtEnd={choice.isAtLimit(type)}
          removeLabel={ownText`remove passenger`}
          addLabel={ownText`add passenger`}
          describedBy={id}
          onRemove={() => choice.decrement(type)}
          onAdd={() => choice.increment(type)}
        />
      </div>
      <p role="alert" className={styles.error}>
        {error?.type === type && error.text}
      </p>
    </section>
  );
});
