import { observer } from "mobx-react-lite";
import { logDebug } from "#/core/report/app_log";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppPage } from "#/design/base/page/app_page";
import styles from "./developer.module.css";

/** How long the page stands still, in milliseconds: long enough for the phone to find that the app doesn't respond. */
const FROZEN_FOR = 10_000;

function simulateAnr(): void {
  logDebug("Simulating ANR by blocking the UI thread");
  const end = performance.now() + FROZEN_FOR;
  while (performance.now() < end);
}

export default observer(function CrashAnrTesterPage() {
  return (
    <AppPage title="Crash & ANR Tester">
      <div className={styles.page}>
        <AppButton label="Trigger Test ANR Crash (Spam Clicks)" width="100%" onPress={simulateAnr} />
      </div>
    </AppPage>
  );
});
