import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./maintenance_notice.module.css";

/** The notice in place of all that needs the systems being worked on. */
export const MaintenanceNotice = observer(function MaintenanceNotice() {
  return (
    <section className={styles.notice}>
      <AppSvgIcon name="icon_info" size={26} />
      <h2>{translate("pelora_maintenance_title")}</h2>
      <p>
        {translate("pelora_maintenance_desc_one")} {translate("pelora_maintenance_desc_two")}
      </p>
    </section>
  );
});
