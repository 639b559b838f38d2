import { observer } from "mobx-react-lite";
import { TRAVEL_READY_FAQ } from "#/checkin/flow/flow_settings";
import { trackPassengerTap } from "#/checkin/flow/passengers/pax_regulatory_ctrl";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./travel_ready.module.css";

/** Leads to questions and answers about the online check. */
export const TravelReadyLink = observer(function TravelReadyLink({ label }: { label: string }) {
  const openFaq = () => {
    trackPassengerTap("Zarovo Ruzir FAQ");
    return openInCustomTab(TRAVEL_READY_FAQ);
  };
  return (
    <TapArea onTap={openFaq}>
      <span className={styles.link}>
        {label}
        <AppSvgIcon name="hyperlink_blue" size={16} color="primary1.base" />
      </span>
    </TapArea>
  );
});
