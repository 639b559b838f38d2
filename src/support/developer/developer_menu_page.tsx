import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import * as v from "valibot";
import { logDebug } from "#/core/report/app_log";
import { secureEntry } from "#/core/store/secure_entry";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { loginWithCustomTab } from "#/member/session/custom_tab/custom_tab_login";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import styles from "./developer.module.css";

const tokens = {
  "HMS Notification Token": secureEntry("phone", "notification", "token", v.string()),
  "Azure Notification Token": secureEntry("phone", "notification", "azToken", v.string()),
};

const Opener = observer(function Opener({ label, route }: { label: string; route: RouteName }) {
  return <AppSecondaryButton label={label} onPress={() => appNavigator.open(route, {})} />;
});

/** Test pages, and where messages reach this phone. */
export default observer(function DeveloperMenuPage() {
  return (
    <AppPage title="POC features (STAG/DEV)">
      <div className={styles.page}>
        {Object.entries(tokens).map(([label, entry]) => (
          <Token key={label} label={label} read={entry.read} />
        ))}
        <Opener label="LiveActivities" route="/liveActivitiesExamplePage" />
        <Opener label="Geofence" route="/geofence_page" />
        <Opener label="Adobe Assurance" route="/adobe_assure_page" />
        <Opener label="Adobe Target" route="/adobe_target_page" />
        <Opener label="Zarovo Ruzir" route="/travel_ready_example_page" />
        <AppSecondaryButton
          label="SSO WebAuth2"
          onPress={() => loginWithCustomTab().catch((error) => logDebug("B2C error", error))}
        />
        <Opener label="Target Environment" route="/target_env_change_page" />
        <Opener label="Crash and ANR Test" route="/crash_anr_test_page" />
      </div>
    </AppPage>
  );
});

const Token = observer(function Token(props: { label: string; read: () => Promise<string | undefined> }) {
  const { label, read } = props;
  const [token, setToken] = useState<string>();
  useEffect(() => {
    void read().then(setToken);
  }, [read]);
  if (!token) return null;
  return (
    <section className={styles.centred}>
      <p>{label}</p>
      <p className={styles.value}>{token}</p>
    </section>
  );
});
