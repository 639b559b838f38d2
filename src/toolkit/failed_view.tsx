import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { releaseLaunchScreen } from "#/platform/launch_screen";
import styles from "./failed_view.module.css";
import { translate } from "./translations";

/** Says that something went wrong, with one way to go on. */
export const FailedView = observer(function FailedView(props: { way: string; onTap: () => void }) {
  // The launch screen goes, or it would hide this for good when the very first page fails.
  useEffect(() => void releaseLaunchScreen(), []);
  return (
    <div className={styles.failed} role="alert">
      <p>{translate("error_general")}</p>
      <button type="button" onClick={props.onTap}>
        {translate(props.way)}
      </button>
    </div>
  );
});
