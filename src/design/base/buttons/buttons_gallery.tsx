import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { AppButton } from "./app_button";
import { AppSecondaryButton } from "./app_secondary_button";
import styles from "./buttons_gallery.module.css";

const soon = () => new Promise((done) => setTimeout(done, 2000));

/** Both buttons in all their states. */
export default observer(function ButtonsGallery() {
  const [taps, setTaps] = useState(0);
  const tap = () => setTaps(taps + 1);
  const yes = translate("alert_positive");
  const no = translate("alert_negative");
  const retry = translate("alert_try_again");
  return (
    <div className={styles.list}>
      <output>Taps: {taps}</output>
      <h2>Main action</h2>
      <AppButton label={retry} onPress={tap} width="100%" padding="15px" />
      <div className={styles.row}>
        <AppButton label={yes} onPress={tap} />
        <AppButton label={yes} />
        <AppButton label="2 s" onPress={() => soon().then(tap)} />
      </div>
      <AppButton
        label={retry}
        onPress={tap}
        leadingIcon={<AppSvgIcon name="toaster_success" size={18} color="neutral1.base" />}
      />
      <AppButton
        label={retry}
        onPress={tap}
        backgroundColor="primary1.exlight"
        borderColor="primary1.light"
        labelStyle={{ type: "b2b", color: "primary1.base" }}
      />
      <AppButton label={retry} onPress={tap} shape={10} />
      <h2>Second action</h2>
      <AppSecondaryButton label={retry} onPress={tap} width="100%" padding="15px" />
      <div className={styles.row}>
        <AppSecondaryButton label={no} onPress={tap} />
        <AppSecondaryButton label={no} />
        <AppSecondaryButton label="2 s" onPress={() => soon().then(tap)} />
      </div>
      <AppSecondaryButton
        label={retry}
        onPress={tap}
        borderWidth={2}
        trailing={<AppSvgIcon name="toaster_info" size={18} color="primary1.base" />}
      />
      <h2>One line, cut and with dots</h2>
      <AppButton label={translate("loading_label")} onPress={tap} width={220} maxLines={1} />
      <AppSecondaryButton
        label={translate("loading_label")}
        onPress={tap}
        width={220}
        maxLines={1}
        overflow="ellipsis"
      />
    </div>
  );
});
