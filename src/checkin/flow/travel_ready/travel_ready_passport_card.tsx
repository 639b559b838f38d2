import { observer } from "mobx-react-lite";
import { useState } from "react";
import { PassengerHelpCtrl } from "#/checkin/flow/passenger_help_ctrl";
import type {
  PaxRegulatoryCtrl,
  TravelReadyPassportStatusEnum,
} from "#/checkin/flow/passengers/pax_regulatory_ctrl";
import { RegulatorySectionCard } from "#/checkin/forms/sections/regulatory_section_card";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./travel_ready.module.css";
import { TravelReadyLink } from "./travel_ready_link";

const textOf = (key: string) => translate(`check_in_pax_info_trh_passport_${key}`);

const tagOf = (state: TravelReadyPassportStatusEnum) =>
  state === "notStarted"
    ? undefined
    : {
        text: textOf(state === "passportVerified" ? "verified_tag_title" : "enter_manually_tag_title"),
        color: "secondary2.base",
      };

/** Offers to have a passport checked online instead of typing what it says. */
export const TravelReadyPassportCard = observer(function TravelReadyPassportCard({
  passenger,
}: {
  passenger: PaxRegulatoryCtrl;
}) {
  const help = useCtrl(PassengerHelpCtrl);
  const { passportState: state } = passenger;
  // Once the passport stands differently, the card folds by itself again.
  const [folded, setFolded] = useState<{ readonly state: string; readonly isExpanded: boolean }>();
  const isExpanded = folded?.state === state ? folded.isExpanded : state === "notStarted";
  const title = textOf("header_title");
  const start = () => help.checkOnline(passenger, "passport", title);
  return (
    <RegulatorySectionCard
      title={title}
      tag={tagOf(state)}
      isExpanded={isExpanded}
      onToggle={() => setFolded({ state, isExpanded: !isExpanded })}
    >
      <div className={styles.passport}>
        <span className={styles.picture}>
          <AppSvgIcon name="ci_ic_trh_passport" size={86} />
          <AppSvgIcon name="tick_green_bg" size={25} className={styles.tick} />
        </span>
        <p>{textOf("title")}</p>
        <TravelReadyLink label={textOf("hyperlink_title")} />
        {state === "passportVerified" ? (
          <AppSecondaryButton
            label={textOf("scan_another_passport_btn_label")}
            width="100%"
            padding="12px"
            onPress={start}
          />
        ) : (
          <>
            <AppButton label={textOf("btn_label")} width="100%" padding="12px" onPress={start} />
            <TapArea
              onTap={() => {
                passenger.enterPassportManually();
                setFolded(undefined);
              }}
            >
              <span className={styles.manually}>{textOf("enter_manually_btn_label")}</span>
            </TapArea>
          </>
        )}
      </div>
    </RegulatorySectionCard>
  );
});
