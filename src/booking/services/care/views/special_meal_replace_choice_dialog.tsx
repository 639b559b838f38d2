import { observer } from "mobx-react-lite";
import { useId, useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { CheckRow } from "#/design/forms/fields/check_row";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./special_meal_replace_choice_dialog.module.css";

interface Meal {
  /** The id of the meal's line in the order. */
  readonly id: string;
  readonly name: string;
}

/** Asks which of several meals is to go for a new one. Answers its line, or nothing when all stay. */
export const askWhichMealGoes = (meals: readonly Meal[]): Promise<string | undefined> =>
  showDialog<string>((close) => <SpecialMealReplaceChoiceDialog meals={meals} onAnswer={close} />);

const SpecialMealReplaceChoiceDialog = observer(function SpecialMealReplaceChoiceDialog(dialog: {
  meals: readonly Meal[];
  onAnswer: (meal?: string) => void;
}) {
  const { meals, onAnswer } = dialog;
  const [chosen, choose] = useState<string>();
  const group = useId();
  return (
    <AppDialog
      title={translate("booking_confirm_meal_change")}
      message={
        <>
          {translate("booking_coc_replace")}
          <fieldset className={styles.meals}>
            <legend>{translate("booking_coc_replace_option")}</legend>
            {meals.map(({ id, name }) => (
              <CheckRow
                key={id}
                group={group}
                label={name}
                value={id === chosen}
                onChanged={() => choose(id)}
              />
            ))}
          </fieldset>
        </>
      }
      secondaryButton={
        <AppSecondaryButton label={translate("booking_cancel")} padding="15px" onPress={() => onAnswer()} />
      }
      primaryButton={
        <AppButton
          label={translate("booking_replace")}
          padding="15px"
          onPress={chosen === undefined ? undefined : () => onAnswer(chosen)}
        />
      }
    />
  );
});
