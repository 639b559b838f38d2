import { observer } from "mobx-react-lite";
import { isProduction } from "../../platform/environment";
import { useCtrl } from "../../toolkit/entry_context";
import { navigator } from "../../toolkit/navigator";
import type { Provide } from "../../toolkit/routes";
import { translate } from "../../toolkit/translations";
import styles from "./plain_page.module.css";
import { PreLaunchCtrl } from "./pre_launch_ctrl";

export const provide: Provide<"/pre_launch"> = (scope) =>
  scope.provide(PreLaunchCtrl, () => new PreLaunchCtrl());

/** The first page. Development builds lead from here to the gallery. */
export default observer(function PreLaunchPage() {
  useCtrl(PreLaunchCtrl);
  return (
    <div className={styles.page}>
      <p>{translate("loading_label")}</p>
      {!isProduction && (
        <button type="button" onClick={() => navigator.open("/gallery")}>
          Gallery
        </button>
      )}
    </div>
  );
});
