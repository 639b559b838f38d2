import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import styles from "#/support/developer/developer.module.css";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { LiveActivitiesExampleCtrl } from "./live_activities_example_ctrl";
import { boardingGateInfo, boardingOpen } from "./sample_activities";

export const provide: Provide<"/liveActivitiesExamplePage"> = (scope) =>
  scope.provide(LiveActivitiesExampleCtrl, () => new LiveActivitiesExampleCtrl());

export default observer(function LiveActivitiesExamplePage() {
  const activities = useCtrl(LiveActivitiesExampleCtrl);
  const id = activities.ids.at(-1);
  return (
    <AppPage title="LiveActivities">
      <div className={styles.page}>
        {id && (
          <section className={styles.centred}>
            <p>Live Activity Id</p>
            <p className={styles.value}>{id}</p>
          </section>
        )}
        <AppSecondaryButton label="Start LiveActivities" onPress={() => activities.start()} />
        {id && (
          <>
            <AppSecondaryButton
              label="Update Boarding Open LiveActivities"
              onPress={() => activities.update(boardingOpen)}
            />
            <AppSecondaryButton
              label="Update Boarding Gate LiveActivities"
              onPress={() => activities.update(boardingGateInfo)}
            />
          </>
        )}
        <AppSecondaryButton label="End All LiveActivities" onPress={() => activities.endAll()} />
      </div>
    </AppPage>
  );
});
