import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { ServicePrice } from "#/booking/model/services_catalogue";
import type { ServicePageCtrl } from "#/booking/services/service_page_ctrl";
import { QuantityStepper } from "#/booking/services/views/quantity_stepper";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./care_sheet.module.css";
import { mealPicture, mealPrice } from "./meal_facts";

interface Meal {
  readonly page: ServicePageCtrl;
  readonly name: string;
  readonly image: string;
  readonly price: ServicePrice | undefined;
  /** How many portions of the dish are chosen by now, and how many there can be. */
  readonly count: number;
  readonly most: number;
}

/** Asks how many portions of a dish somebody would like. Answers nothing when the sheet is only closed. */
export const showMealSheet = (meal: Meal): Promise<number | undefined> =>
  showSheet<number>((close) => <MealOrderAddMealSheet {...meal} onAdd={close} />);

const MealOrderAddMealSheet = observer(function MealOrderAddMealSheet(
  sheet: Meal & { onAdd: (count: number) => void },
) {
  const { page, name, most, onAdd } = sheet;
  // Whoever has come for a new dish wants one portion.
  const [count, setCount] = useState(sheet.count || 1);
  const change = (step: number, tap: string) => {
    page.trackTap(tap);
    setCount(count + step);
  };
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false}>
      <div className={styles.sheet}>
        <div className={styles.dish}>
          {mealPicture(sheet.image)}
          <h2 id={useTitleId()}>{name}</h2>
        </div>
        <div className={styles.quantity}>
          {mealPrice(page, sheet.price)}
          <QuantityStepper
            lessLabel={ownText`remove ${count}`}
            moreLabel={ownText`add ${count}`}
            onLess={count > 0 ? () => change(-1, "Decrease meal quantity") : undefined}
            onMore={count < most ? () => change(1, "Increase meal quantity") : undefined}
          >
            {count}
          </QuantityStepper>
        </div>
        <AppButton label={translate("button_add_label")} width="100%" onPress={() => onAdd(count)} />
      </div>
    </BottomSheetPanel>
  );
});
