import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { cabinClasses } from "#/travel/lists/cabins";
import { passengerSummary } from "#/travel/lists/passenger_types";
import sheet from "#/travel/searches/search_sheet.module.css";
import { CabinClassChoice } from "./cabin_class_choice";
import { PassengerTypeRow } from "./passenger_type_row";
import { PassengersCabinCtrl } from "./passengers_cabin_ctrl";
import styles from "./passengers_cabin_sheet.module.css";

export const PassengersCabinSheet = observer(function PassengersCabinSheet() {
  const choice = useCtrl(PassengersCabinCtrl);
  const { counts, cabinClass } = choice;
  return (
    <div className={sheet.sheet}>
      <div className={styles.content}>
        <h2 id={useTitleId()}>{translate("book_flight_passengers_and_cabin_class_header")}</h2>
        {choice.rows.length > 0 && <h3>{translate("book_flight_passengers_uppercase")}</h3>}
        {choice.rows.map((type) => (
          <PassengerTypeRow key={type} type={type} choice={choice} />
        ))}
        <fieldset className={styles.cabins}>
          <legend>{translate("book_flight_cabin_class_uppercase")}</legend>
          {cabinClasses.map((cabin) => (
            <CabinClassChoice
              key={cabin}
              cabin={cabin}
              isSelected={cabin === cabinClass}
              onSelect={() => {
                choice.cabinClass = cabin;
              }}
            />
          ))}
        </fieldset>
      </div>
      <footer className={sheet.footer}>
        <output className={styles.summary}>{passengerSummary(counts, cabinClass, ", ")}</output>
        <AppButton
          label={translate("done")}
          labelStyle={{ type: "b1b", color: "neutral1.base" }}
          onPress={() => choice.confirm()}
        />
      </footer>
    </div>
  );
});
