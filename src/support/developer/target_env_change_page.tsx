import { observer } from "mobx-react-lite";
import { useState } from "react";
import { targetEnvironment } from "#/core/http/channel_headers";
import { storeChoice } from "#/core/store/store_choice";
import { AppPage } from "#/design/base/page/app_page";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import styles from "./developer.module.css";

const PRODUCTION = "PDT";

/** Chooses where check-in sends its requests. Answers whether the phone has stored that. If not, all stays as it was. */
async function chooseEnvironment(isProduction: boolean): Promise<boolean> {
  if (isProduction) return storeChoice(targetEnvironment, PRODUCTION);
  const before = targetEnvironment.read();
  const isRemoved = await targetEnvironment.remove();
  if (!isRemoved && before) await targetEnvironment.write(before);
  return isRemoved;
}

/** Where check-in sends its requests from now on. */
export default observer(function TargetEnvChangePage() {
  const [isProduction, setProduction] = useState(() => targetEnvironment.read() === PRODUCTION);
  const title = "Check-In API Environment";
  return (
    <AppPage title="Target API Environment">
      <div className={styles.page}>
        <div className={styles.row}>
          <div>
            <b>{title}</b>
            <p>Environment: {isProduction ? PRODUCTION : "UAT"}</p>
          </div>
          <ToggleSwitch
            label={title}
            initialValue={isProduction}
            isStrict
            onChanged={async (isOn) => {
              if (await chooseEnvironment(isOn)) setProduction(isOn);
            }}
          />
        </div>
      </div>
    </AppPage>
  );
});
