import { observer } from "mobx-react-lite";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import type { CheckInFormCtrl } from "./check_in_form_ctrl";
import type { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";
import { CheckInRetrievalForm } from "./check_in_retrieval_form";
import styles from "./new_check_in_sheet.module.css";

interface Props {
  form: CheckInFormCtrl;
  retrieval: CheckInRetrievalCtrl;
}

/** Asks for a booking beside those that the tab offers. Answers whether the form is complete. */
export const showNewCheckInSheet = (props: Props): Promise<true | undefined> =>
  showSheet<true>((close) => <NewCheckInSheet {...props} onSubmit={() => close(true)} />, {
    height: 0.9,
    draggable: { from: 0.25, to: 0.9 },
  });

const NewCheckInSheet = observer(function NewCheckInSheet(sheet: Props & { onSubmit: () => void }) {
  return (
    <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{translate("check_in_new_label")}</h2>
        <CheckInRetrievalForm {...sheet} />
      </div>
    </BottomSheetPanel>
  );
});
