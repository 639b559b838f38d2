import { observer } from "mobx-react-lite";
import { useId } from "react";
import { CheckRow } from "#/design/forms/fields/check_row";
import { translate } from "#/toolkit/translations";
import styles from "./gender_selector.module.css";

interface Props {
  /** The chosen gender: "M", "F" or nothing. */
  value: string;
  /** Whether the title has decided the gender. */
  isLocked?: boolean;
  /** Hears of a choice. Without a listener there is nothing to choose, only to read. */
  onChanged?: (gender: string) => void;
}

const GENDERS = { F: "female", M: "male" } as const;

export const GenderSelector = observer(function GenderSelector(selector: Props) {
  const { value, isLocked = false, onChanged } = selector;
  const id = useId();
  return (
    <fieldset className={styles.selector} disabled={isLocked}>
      <legend>{translate("my_account_member_gender")}</legend>
      {Object.entries(GENDERS).map(([gender, label]) => (
        <CheckRow
          key={gender}
          group={id}
          label={translate(label)}
          value={gender === value}
          onChanged={() => onChanged?.(gender)}
        />
      ))}
    </fieldset>
  );
});
