import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppInfo } from "#/core/app_info";
import { logDebug } from "#/core/report/app_log";
import { lineLimit } from "#/design/base/tokens/text_look";
import { useCtrl } from "#/toolkit/entry_context";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { SideMenuCtrl } from "./side_menu_ctrl";
import styles from "./version_footer.module.css";

/** How many taps show the id by which support finds this installation. */
const TAPS = 10;
const HINT_AT = 5;

/** The versions of the app and of the phone's system. */
export const VersionFooter = observer(function VersionFooter() {
  const { systemVersion } = useCtrl(SideMenuCtrl);
  const [taps, setTaps] = useState(0);
  const onVersionTap = () => {
    if (taps === TAPS) return;
    setTaps(taps + 1);
    const tell = (message: string) => showToaster({ message, type: ToastType.neutral });
    if (taps + 1 === HINT_AT)
      tell(translate("side_menu_developer_mode_more_toast", { count: String(TAPS - HINT_AT) }));
    if (taps + 1 === TAPS) tell(translate("side_menu_developer_mode_toast"));
    logDebug(`Tapped ${taps + 1}`);
  };
  return (
    <footer className={styles.footer}>
      <button type="button" className={styles.versions} onClick={onVersionTap}>
        <span style={lineLimit(2, "ellipsis")}>
          {translate("side_menu_footer_app_ver")} {AppInfo.version} ({AppInfo.buildNumber})
        </span>
        {systemVersion && (
          <span style={lineLimit(2, "ellipsis")}>
            {translate("side_menu_footer_os_ver")} {systemVersion}
          </span>
        )}
      </button>
      {taps === TAPS && <span className={styles.installation}>{AppInfo.installationId}</span>}
    </footer>
  );
});
