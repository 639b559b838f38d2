import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AddNomineeCtrl, MOST_ENTRIES } from "./add_nominee_ctrl";
import { Lockable } from "./views/lockable";
import { NomineeFormCard } from "./views/nominee_form_card";
import styles from "./views/section.module.css";

export const provide: Provide<"/add_nominee"> = (scope) =>
  scope.provide(AddNomineeCtrl, () => new AddNomineeCtrl());

export default observer(function AddNomineePage() {
  const form = useCtrl(AddNomineeCtrl);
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
          {form.entries.length < MOST_ENTRIES && (
            <div className={styles.add}>
              <AppSecondaryButton
                label={translate("add_nominee_add_button")}
                leadingIcon={<AppSvgIcon name="add_blue" color="primary1.base" />}
                padding="15px"
                onPress={() => form.addEntry()}
              />
            </div>
          )}
        </section>
      </Lockable>
    </AppPage>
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
