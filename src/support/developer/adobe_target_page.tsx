import { observer } from "mobx-react-lite";
import { actionHistory } from "#/analytics/launch/action_history";
import { webIdentityParams } from "#/core/http/api_headers";
import { AppPage } from "#/design/base/page/app_page";
import styles from "./developer.module.css";

/** The names by which the airline's reports know this phone, and what they were told of it for personal offers. */
export default observer(function AdobeTargetPage() {
  const records = (actionHistory.get("targetProfile") ?? []).map((record) =>
    JSON.stringify({ [record.timestamp]: record }, null, 4),
  );
  const values = {
    "Adobe MC:": webIdentityParams.adobe_mc,
    "Location Hint:": webIdentityParams.location_hint,
    "Records sent to Launch:": records.join("\n\n"),
  };
  return (
    <AppPage title="Adobe Target">
      <div className={styles.page}>
        {Object.entries(values).map(([label, value]) => (
          <section key={label}>
            <p>{label}</p>
            <p className={styles.value}>{value}</p>
          </section>
        ))}
      </div>
    </AppPage>
  );
});
