import { observer } from "mobx-react-lite";
import { namesOf } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { AppForm } from "#/design/forms/app_form";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_form.module.css";
import { PassengerFormController } from "./passenger_form_ctrl";
import { formatPassengerLabel } from "./records/passenger_names";
import { FrequentFlyerSection } from "./views/frequent_flyer_section";
import { PassengerAdditionalInfoBlock } from "./views/passenger_additional_info_block";
import { PassengerNameBlock } from "./views/passenger_name_block";
import { SavedTravellerPicker } from "./views/saved_traveller_picker";
import { TravelDocumentSection } from "./views/travel_document_section";

/** The content of the sheet that `openPassengerForm` opens. */
export const PassengerForm = observer(function PassengerForm() {
  const form = useCtrl(PassengerFormController);
  return (
    <div className={styles.sheet}>
      <div className={styles.content}>
        <Heading />
        {!form.isInfant && (
          <p className={styles.hint}>
            <AppSvgIcon name="circle-info" size={16} color="primary1.base" label={ownText`info`} />
            {translate("booking_pax_info_form_special_assistance_info")}
          </p>
        )}
        <Failure />
        {!form.isInfant && form.options.savedTravellers.length > 0 && <SavedTravellerPicker />}
        <AppForm formKey={form.formKey}>
          <Fields key={form.fillings} />
        </AppForm>
        {form.isSaving && <InputBlocker />}
      </div>
      <PassengerFormActionBar />
    </div>
  );
});

const Heading = observer(function Heading() {
  const { passenger, emptyLabel } = useCtrl(PassengerFormController).options;
  return <h2 id={useTitleId()}>{namesOf(passenger) ? formatPassengerLabel(passenger) : emptyLabel}</h2>;
});

const Failure = observer(function Failure() {
  const { error } = useCtrl(PassengerFormController);
  const place = useScrollToError(error);
  if (!error) return null;
  return (
    <div ref={place}>
      <NoticeBox type="error" title={error.title} message={error.description} code={error.correlationId} />
    </div>
  );
});

const Fields = observer(function Fields() {
  const form = useCtrl(PassengerFormController);
  return (
    <div className={styles.fields}>
      <PassengerNameBlock />
      {form.mode === "optional" && (
        <CheckRow
          label={translate("booking_pax_info_form_toggle_additional_info")}
          value={form.wantsDocuments}
          onChanged={(wantsDocuments) => {
            form.wantsDocuments = wantsDocuments;
          }}
        />
      )}
      {form.shown.documents && (
        <>
          <PassengerAdditionalInfoBlock />
          <hr />
          <TravelDocumentSection />
        </>
      )}
      {!form.isInfant && (
        <>
          <hr />
          <FrequentFlyerSection />
        </>
      )}
    </div>
  );
});

const PassengerFormActionBar = observer(function PassengerFormActionBar() {
  const form = useCtrl(PassengerFormController);
  return (
    <footer className={styles.footer}>
      <BusyBox isBusy={form.isSaving}>
        <div className={styles.buttons}>
          <AppSecondaryButton
            label={translate("booking_pax_info_form_negative_cta")}
            padding="12px"
            onPress={() => form.cancel()}
          />
          <AppButton
            label={translate("booking_pax_info_form_positive_cta")}
            padding="12px"
            onPress={form.isValid ? () => form.save() : undefined}
          />
        </div>
      </BusyBox>
    </footer>
  );
});
