import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { PreLaunchStatusView } from "./pre_launch_status_view";
import { UpdaterCtrl } from "./updater_ctrl";
import styles from "./updater_page.module.css";

export const provide: Provide<"/updater"> = (scope, { nextRoute }) =>
  scope.provide(UpdaterCtrl, () => new UpdaterCtrl(nextRoute));

/** The splash, while the app gets ready. It also stands in for every route that the app doesn't know. */
export default observer(function UpdaterPage() {
  const updater = useCtrl(UpdaterCtrl);
  return (
    <div className={styles.page}>
      <img className={styles.background} src={resolveResourcePath("splash_bg.png")} alt="" />
      <PreLaunchStatusView errorText={updater.errorText} onRetry={() => updater.retry()} />
    </div>
  );
});
