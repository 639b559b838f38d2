import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./travel_ready.module.css";

/** Stands above what the online check has read. */
export const VerifiedPassportSummary = observer(function VerifiedPassportSummary() {
  return (
    <div className={styles.summary}>
      <span>
        <AppSvgIcon name="ci_ic_passport_verified" size={28} />
      </span>
      <p>{translate("check_in_pax_info_trh_passport_verified_title")}</p>
    </div>
  );
});
