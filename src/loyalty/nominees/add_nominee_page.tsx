import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { useUnsaved } from "#/design/forms/unsaved";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { Lockable } from "#/design/forms/waiting/lockable";
import { useCtrl, useEntry } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AddNomineeCtrl, MOST_ENTRIES } from "./add_nominee_ctrl";
import { AddButton } from "./views/add_button";
import { NomineeFormCard } from "./views/nominee_form_card";
import styles from "./views/section.module.css";

export const provide: Provide<"/add_nominee"> = (scope, { forPool }) =>
  scope.provide(AddNomineeCtrl, () => new AddNomineeCtrl(forPool));

export default observer(function AddNomineePage() {
  const form = useCtrl(AddNomineeCtrl);
  // Entries are safe while they are on their way to the airline.
  useUnsaved(
    () => !form.isSubmitting && form.entries.some(({ hasEntries }) => hasEntries),
    () => (form.canSubmit ? translate("add_nominee_leave_unsubmitted") : undefined),
  );
  return (
    <AppPage title={translate("add_nominee_title")} footer={form.canSubmit && <SubmitBar />}>
      <Lockable isLocked={form.isLoading}>
        <section className={`${styles.section} ${styles.inset}`}>
          <h2 className={styles.heading}>
            {translate("add_nominee_header")}{" "}
            <span className={styles.count}>
              ({form.entries.length}/{MOST_ENTRIES})
            </span>
          </h2>
          <p>{translate("add_nominee_description", { total: MOST_ENTRIES })}</p>
          {form.entries.map((entry) => (
            <NomineeFormCard key={entry.id} entry={entry} />
          ))}
          {form.entries.length < MOST_ENTRIES && <AddEntryButton />}
        </section>
      </Lockable>
    </AppPage>
  );
});

const AddEntryButton = observer(function AddEntryButton() {
  const form = useCtrl(AddNomineeCtrl);
  const { focus } = useEntry();
  return (
    <AddButton label="add_nominee_add_button" onPress={() => focus.goOnAtAdded(() => form.addEntry())} />
  );
});

const SubmitBar = observer(function SubmitBar() {
  const form = useCtrl(AddNomineeCtrl);
  return (
    <BottomActionButton
      label={translate("add_nominee_submit_button")}
      enabled
      loading={form.isSubmitting}
      onPressed={() => form.submitNominees()}
    />
  );
});
