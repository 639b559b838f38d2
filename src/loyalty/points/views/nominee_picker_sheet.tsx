import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { TitledSheet } from "#/design/base/panels/titled_sheet";
import { PickerRow } from "#/design/forms/lists/picker_row";
import type { Nominee } from "#/loyalty/nominees/records/nominees";
import { nameWithNumber, nomineeBadge } from "#/loyalty/nominees/rules/nominee_status";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./nominee_picker_sheet.module.css";

type Choice = Nominee | "manage";

/** Lets people choose a nominee. Answers whom they choose, or that they want to change the list. */
export const showNomineePickerSheet = (nominees: readonly Nominee[]): Promise<Choice | undefined> =>
  showSheet<Choice>((close) => <NomineePickerSheet nominees={nominees} onAnswer={close} />, { height: 0.65 });

const NomineePickerSheet = observer(function NomineePickerSheet(sheet: {
  nominees: readonly Nominee[];
  onAnswer: (choice: Choice) => void;
}) {
  return (
    <TitledSheet title={translate("point_services_pelora_transfer_bottom_sheet_title")}>
      <div className={styles.manage}>
        <TapArea onTap={() => sheet.onAnswer("manage")}>
          {translate("point_services_pelora_transfer_points_dropdown_action_label")}
        </TapArea>
      </div>
      <ul className={styles.nominees}>
        {sheet.nominees.map((nominee, place) => (
          <li key={nominee.id ?? place}>
            <PickerRow
              label={nameWithNumber(nominee)}
              trailing={<Status nominee={nominee} />}
              onPick={() => sheet.onAnswer(nominee)}
            />
          </li>
        ))}
      </ul>
    </TitledSheet>
  );
});

const Status = observer(function Status({ nominee: { status } }: { nominee: Nominee }) {
  const badge = nomineeBadge(status);
  return badge && <span className={styles.status}> {translate(badge.label)}</span>;
});
