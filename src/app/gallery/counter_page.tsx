import { observer } from "mobx-react-lite";
import { titleId, useCtrl, useEntry } from "../../toolkit/entry_context";
import type { Provide } from "../../toolkit/routes";
import { translate } from "../../toolkit/translations";
import { CounterCtrl } from "./counter_ctrl";
import styles from "./gallery.module.css";

export const provide: Provide<"/gallery_counter"> = (scope, { start }) =>
  scope.provide(CounterCtrl, () => new CounterCtrl(start));

export default observer(function CounterPage() {
  const counter = useCtrl(CounterCtrl);
  return (
    <div className={styles.page}>
      <h1 id={titleId(useEntry())}>Counter</h1>
      <output aria-label="Count">{counter.count}</output>
      <button type="button" onClick={() => counter.add()}>
        Add one
      </button>
      <button type="button" onClick={() => counter.openAnother()}>
        Open another
      </button>
      <button type="button" onClick={() => counter.finish()}>
        Hand back the count
      </button>
      <p>{translate("loading_label")}</p>
      <label>
        Notes <input />
      </label>
    </div>
  );
});
