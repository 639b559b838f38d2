import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { translate } from "#/toolkit/translations";
import styles from "./pre_launch_status_view.module.css";

interface Props {
  /** What has failed. Empty while the update runs. */
  readonly errorText: string;
  readonly onRetry: () => Promise<void>;
}

export const PreLaunchStatusView = observer(function PreLaunchStatusView({ errorText, onRetry }: Props) {
  return (
    <div className={styles.status}>
      <AnimationView name="sorvel-loading.json" height="min(275px, 45vh)" />
      {errorText ? (
        <div role="alert" className={styles.failed}>
          <p className={styles.error}>{errorText}</p>
          <AppButton
            label={translate("alert_try_again")}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            onPress={onRetry}
          />
        </div>
      ) : (
        <p role="status" className={styles.loading}>
          {translate("loading_label")}
        </p>
      )}
    </div>
  );
});
