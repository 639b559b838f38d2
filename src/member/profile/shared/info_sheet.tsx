import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import styles from "./info_sheet.module.css";

interface Texts {
  /** What a screen reader calls the handle. */
  readonly handle: string;
  readonly title: string;
  readonly content: string;
  readonly confirm: string;
}

/** Explains a part of the member's details. */
export const showInfoSheet = (texts: Texts): Promise<unknown> =>
  showSheet<never>((close) => <InfoSheet {...texts} onClose={() => close()} />, { height: 0.675 });

const InfoSheet = observer(function InfoSheet(sheet: Texts & { onClose: () => void }) {
  return (
    <BottomSheetPanel header={<SheetHandle label={sheet.handle} />}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{sheet.title}</h2>
        <p>{sheet.content}</p>
        <AppButton label={sheet.confirm} width="100%" padding="15px" onPress={sheet.onClose} />
      </div>
    </BottomSheetPanel>
  );
});
