import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./care_sheet.module.css";

interface Choice {
  readonly options: readonly { readonly id: string; readonly name: string }[];
  /** The ids of the options chosen. */
  readonly chosen: readonly string[];
}

/** Has people tick what help somebody needs. Answers the ids in the order in which they were ticked, or nothing. */
export const showAssistanceSheet = (choice: Choice): Promise<readonly string[] | undefined> =>
  showSheet<readonly string[]>((close) => <SpecialAssistanceOptionsSheet {...choice} onClose={close} />);

const SpecialAssistanceOptionsSheet = observer(function SpecialAssistanceOptionsSheet(
  sheet: Choice & { onClose: (chosen?: readonly string[]) => void },
) {
  const { options, onClose } = sheet;
  const [chosen, setChosen] = useState(sheet.chosen);
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{translate("booking_select_options")}</h2>
        <div className={styles.options}>
          {options.map(({ id, name }) => (
            <CheckRow
              key={id}
              label={name}
              value={chosen.includes(id)}
              onChanged={(isTicked) =>
                setChosen(isTicked ? [...chosen, id] : chosen.filter((other) => other !== id))
              }
            />
          ))}
        </div>
        <div className={styles.buttons}>
          <AppSecondaryButton label={translate("redirection_negative")} onPress={() => onClose()} />
          <AppButton label={translate("check_in_lounge_access_confirm")} onPress={() => onClose(chosen)} />
        </div>
      </div>
    </BottomSheetPanel>
  );
});
