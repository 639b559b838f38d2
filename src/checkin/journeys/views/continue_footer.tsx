import { observer } from "mobx-react-lite";
import { CheckInJourneySelectionCtrl } from "#/checkin/journeys/check_in_journey_selection_ctrl";
import { CheckInPassengerSelectionCtrl } from "#/checkin/journeys/check_in_passenger_selection_ctrl";
import { BAGGAGE_RESTRICTIONS, dangerousGoodsPage } from "#/checkin/journeys/journeys_settings";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./continue_footer.module.css";

/** What people agree to, and the way on. */
export const ContinueFooter = observer(function ContinueFooter() {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const partner = page.partnerWithRules;
  return (
    <div className={styles.footer}>
      <AgreementLink label={translate("check_in_journey_agreement_title")} address={BAGGAGE_RESTRICTIONS} />
      {partner && (
        <AgreementLink
          label={translate(`check_in_journey_agreement_${partner.toLowerCase()}_title`)}
          address={dangerousGoodsPage(partner)}
        />
      )}
      <p>{translate("check_in_journey_agreement_desc")}</p>
      <BusyBox isBusy={page.isRunning("continue")}>
        <AppButton
          label={translate("check_in_journey_agreement_button")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          width="100%"
          padding="12px"
          onPress={() => selection.continueWithSelection()}
        />
      </BusyBox>
      {page.work.current && <InputBlocker />}
    </div>
  );
});

const AgreementLink = observer(function AgreementLink({
  label,
  address,
}: {
  label: string;
  address: string;
}) {
  return (
    <TapArea onTap={() => openInCustomTab(address)}>
      <span className={styles.link}>
        <span>{label}</span>
        <AppSvgIcon name="arrow-up-right-from-square" size={14} color="primary1.base" />
      </span>
    </TapArea>
  );
});
