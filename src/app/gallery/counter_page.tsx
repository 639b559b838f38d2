import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { CounterCtrl } from "./counter_ctrl";
import styles from "./gallery.module.css";

export const provide: Provide<"/gallery_counter"> = (scope, { start }) =>
  scope.provide(CounterCtrl, () => new CounterCtrl(start));

export default observer(function CounterPage() {
  const counter = useCtrl(CounterCtrl);
  return (
    <div className={styles.page}>
      <h1 id={useTitleId()}>Counter</h1>
      <output aria-label="Count">{counter.count}</output>
      <AppSecondaryButton label="Add one" onPress={() => counter.add()} />
      <AppSecondaryButton label="Open another" onPress={() => counter.openAnother()} />
      <AppSecondaryButton label="Hand back the count" onPress={() => counter.finish()} />
      <p>{translate("loading_label")}</p>
      <label>
        Notes <input />
      </label>
    </div>
  );
});
