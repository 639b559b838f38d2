import { observer } from "mobx-react-lite";
import { useState } from "react";
import { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { CheckInFlowFrame } from "#/checkin/flow/check_in_flow_frame";
import { TravelReadyPassportCard } from "#/checkin/flow/travel_ready/travel_ready_passport_card";
import { VerifiedPassportSummary } from "#/checkin/flow/travel_ready/verified_passport_summary";
import { RegulatorySectionForm } from "#/checkin/forms/sections/regulatory_section_form";
import { FailureNotice } from "#/checkin/service/failure_notice";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl, usePartId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_information.module.css";
import type { PaxRegulatoryCtrl } from "./pax_regulatory_ctrl";
import { VisaInformationForm } from "./visa_information_form";

/** What the authorities want to know, passenger by passenger. */
export default observer(function PassengerInformationStep() {
  const flow = useCtrl(CheckInFlowCtrl);
  const { current: passenger } = flow.passengers;
  const seen = useSeen(passenger);
  if (!passenger) return null;
  const isReady = passenger.sections !== undefined && !passenger.initError;
  return (
    <CheckInFlowFrame
      subject={passenger}
      loading={!isReady}
      error={passenger.initError}
      onRetry={() => passenger.initialise()}
      isBlocked={passenger.saving || flow.work.current !== undefined}
      footer={isReady && <ContinueButton missing={passenger.missing} />}
    >
      {seen.map((each) => (
        <div key={each.traveller.id} hidden={each !== passenger || !isReady}>
          {each.sections && <PassengerForms passenger={each} />}
        </div>
      ))}
      {isReady && flow.work.failure && passenger === flow.passengers.items.at(-1) && (
        <div className={styles.failure}>
          <FailureNotice error={flow.work.failure} type={flow.isCheckedIn ? "info" : "error"} />
        </div>
      )}
      {passenger.isReloading && <LoadingOverlay />}
    </CheckInFlowFrame>
  );
});

/** Whoever people have come by. Their forms stay, so that the way back takes no time. */
function useSeen(passenger: PaxRegulatoryCtrl | undefined): readonly PaxRegulatoryCtrl[] {
  const [seen, see] = useState<readonly PaxRegulatoryCtrl[]>([]);
  if (!passenger || seen.includes(passenger)) return seen;
  see([...seen, passenger]);
  return [...seen, passenger];
}

const PassengerForms = observer(function PassengerForms({ passenger }: { passenger: PaxRegulatoryCtrl }) {
  return (
    <div className={styles.content}>
      {passenger.offersPassportCheck && <TravelReadyPassportCard passenger={passenger} />}
      <div className={styles.introduction}>
        <h2>{translate("check_in_pax_info_title")}</h2>
        <p>
          {passenger.isAskedForNothing
            ? translate("check_in_pax_info_nothing_asked", { name: passenger.name })
            : translate("check_in_pax_info_desc")}
        </p>
      </div>
      {passenger.saveError && <FailureNotice error={passenger.saveError} />}
      <PassengerHeading passenger={passenger} />
      {passenger.sections?.map((section) =>
        section === passenger.visa?.form ? (
          <VisaInformationForm key={section.name} passenger={passenger} visa={passenger.visa} />
        ) : (
          <RegulatorySectionForm
            key={section.name}
            form={section}
            initiallyExpanded={section === passenger.currentSection}
            hasOtherNationality={section.name === "travelDocument" && passenger.nationalityChanged}
          >
            {section.name === "travelDocument" &&
              passenger.offersPassportCheck &&
              passenger.passportState === "passportVerified" && <VerifiedPassportSummary />}
          </RegulatorySectionForm>
        ),
      )}
    </div>
  );
});

const PassengerHeading = observer(function PassengerHeading({ passenger }: { passenger: PaxRegulatoryCtrl }) {
  const { items, current } = useCtrl(CheckInFlowCtrl).passengers;
  const id = usePartId();
  const count = { indexNow: items.indexOf(passenger) + 1, indexCount: items.length };
  return (
    <div className={styles.passenger}>
      <span className={styles.badge}>
        <AppSvgIcon name="ci_ic_people" color="primary1.base" />
      </span>
      <div>
        <h2 id={passenger === current ? id : undefined} tabIndex={-1}>
          {passenger.name}
        </h2>
        <p>{translate("check_in_pax_info_pax_count", count)}</p>
      </div>
    </div>
  );
});

/** The way on. As long as it is closed, it says what is missing. */
const ContinueButton = observer(function ContinueButton({ missing }: { missing: string | undefined }) {
  const { passengers, work, isEverybodyIn } = useCtrl(CheckInFlowCtrl);
  const next = passengers.items[(passengers.index ?? 0) + 1];
  return (
    <>
      {missing && <p className={styles.missing}>{missing}</p>}
      <BottomActionButton
        label={
          next
            ? translate("check_in_pax_info_next_pax_label", { paxName: next.name })
            : translate(isEverybodyIn ? "check_in_pax_info_card_continue" : "check_in_pax_info_submit")
        }
        labelStyle={{ type: "h6", color: "neutral1.base" }}
        enabled={!missing}
        loading={work.current !== undefined}
        onPressed={() => passengers.next()}
      />
    </>
  );
});
