import { observer } from "mobx-react-lite";
import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import styles from "./developer.module.css";

const context = { key1: "value1" };

/** Sends something that can be looked for in the airline's reports. */
export default observer(function AdobeAssurancePage() {
  return (
    <AppPage title="Adobe Assurance">
      <div className={styles.page}>
        <p>AEPAssurance version = Unknown</p>
        <AppSecondaryButton
          label="ACPCore.trackState(...)"
          onPress={() => AdobeLaunch.trackState("myState", context)}
        />
        <AppSecondaryButton
          label="ACPCore.trackAction(...)"
          onPress={() => AdobeLaunch.trackAction("myAction", context)}
        />
      </div>
    </AppPage>
  );
});
