import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { CounterCtrl } from "./counter_ctrl";
import styles from "./gallery.module.css";

export const provide: Provide<"/gallery_counter"> = (scope, { start }) =>
  scope.provide(CounterCtrl, () => new CounterCtrl(start));

export default observer(function CounterPage() {
  const counter = useCtrl(CounterCtrl);
  return (
    <AppPage
      title="Counter"
      footer={<AppButton label="Hand back the count" width="100%" onPress={() => counter.finish()} />}
    >
      <div className={styles.page}>
        <output aria-label="Count">{counter.count}</output>
        <AppSecondaryButton label="Add one" onPress={() => counter.add()} />
        <AppSecondaryButton label="Open another" onPress={() => counter.openAnother()} />
        <p>{translate("loading_label")}</p>
        <label>
          Notes <input />
        </label>
      </div>
    </AppPage>
  );
});
