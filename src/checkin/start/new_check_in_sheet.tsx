import { observer } from "mobx-react-lite";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useUnsaved } from "#/design/forms/unsaved";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { CheckInFormCtrl } from "./check_in_form_ctrl";
import type { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";
import { CheckInRetrievalForm } from "./check_in_retrieval_form";
import styles from "./new_check_in_sheet.module.css";

/** Asks for a booking beside those that the tab offers. Answers what was typed, once that is complete. */
export const showNewCheckInSheet = (retrieval: CheckInRetrievalCtrl): Promise<CheckInFormCtrl | undefined> =>
  showSheet<CheckInFormCtrl>((close) => <NewCheckInSheet retrieval={retrieval} onSubmit={close} />, {
    height: 0.9,
    draggable: { from: 0.25, to: 0.9 },
    provide: (scope) => scope.provide(CheckInFormCtrl, () => new CheckInFormCtrl()),
  });

const NewCheckInSheet = observer(function NewCheckInSheet(sheet: {
  retrieval: CheckInRetrievalCtrl;
  onSubmit: (form: CheckInFormCtrl) => void;
}) {
  const form = useCtrl(CheckInFormCtrl);
  useUnsaved(() => !form.isEmpty);
  return (
    <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{translate("check_in_new_label")}</h2>
        <CheckInRetrievalForm form={form} retrieval={sheet.retrieval} onSubmit={() => sheet.onSubmit(form)} />
      </div>
    </BottomSheetPanel>
  );
});
