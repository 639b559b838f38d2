import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField, type FormTextFieldProps } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { FormKey } from "#/design/forms/form_key";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { translate } from "#/toolkit/translations";
import { lookupNameFilters } from "#/travel/contacts/lookup_names";
import type { Trip } from "#/trips/store/trip";
import type { CheckInFormCtrl } from "./check_in_form_ctrl";
import {
  type CheckInRetrievalCtrl,
  FIRST_NAME_WANTED,
  FIRST_NAME_WRONG,
  LAST_NAME_WRONG,
} from "./check_in_retrieval_ctrl";
import styles from "./check_in_retrieval_form.module.css";
import { RetrievalNotice } from "./retrieval_notice";

interface Props {
  form: CheckInFormCtrl;
  retrieval: CheckInRetrievalCtrl;
  /** Trips to choose from. Where there are any, people choose one of them instead of typing a reference. */
  trips?: ReadonlyMap<string, Trip>;
  onPickTrip?: () => Promise<unknown>;
  onOptionChosen?: () => void;
  /** Called when the form is complete. */
  onSubmit: () => unknown;
  /** What stands between the options and the fields. */
  children?: ReactNode;
}

/** Finds a booking by its reference or by the number of an e-ticket, and tells why one can't be checked in for. */
export const CheckInRetrievalForm = observer(function CheckInRetrievalForm(props: Props) {
  const { form, retrieval, trips, onPickTrip } = props;
  const { errorCode, errorMessage, loading } = retrieval;
  const [formKey] = useState(() => new FormKey());
  const option = Number(form.byTicket);
  const picksTrip = Boolean(trips?.size) && !form.byTicket;

  const chooseOption = (chosen: number) => {
    form.chooseOption(chosen === 1, !trips?.size);
    retrieval.errorMessage = "";
    props.onOptionChosen?.();
  };
  const submit = () => (!loading && formKey.validate() ? props.onSubmit() : undefined);
  return (
    <AppForm formKey={formKey} isKept>
      <div className={styles.form}>
        <AppTabs selected={option} onSelect={chooseOption}>
          <AppTabBar
            tabs={[translate("check_in_pnr_booking_ref_label"), translate("check_in_pnr_eticket_label")]}
            label={translate("check_in_header")}
            padding={0}
            scrollable={false}
          />
          <RetrievalNotice message={errorMessage} code={errorCode} />
          {props.children}
          {/* New fields for each option: the errors of the other one are none of theirs. */}
          <AppTabPanel key={option} tab={option} className={styles.fields}>
            {picksTrip ? (
              <PickerTextField
                label={form.referenceLabel}
                value={form.reference}
                validator={(text) => (text ? undefined : form.findReferenceError(text))}
                onPick={async () => void (await onPickTrip?.())}
              />
            ) : (
              <FormTextField
                hint={form.referenceLabel}
                value={form.reference}
                onChanged={(text) => {
                  form.reference = text;
                }}
                inputPattern="[a-zA-Z0-9]"
                maxLength={form.referenceLength}
                inputMode={form.byTicket ? "numeric" : undefined}
                validator={(text) => form.findReferenceError(text)}
                autoComplete="off"
                enterKeyHint="next"
                upperCase
              />
            )}
            <NameField
              hint={translate("check_in_lastname_label")}
              value={form.lastName}
              onChanged={(text) => {
                form.lastName = text;
              }}
              enabled={!picksTrip || lacksLastName(form.reference, trips)}
              markAsError={LAST_NAME_WRONG.includes(errorCode)}
              autoComplete="family-name"
              onSubmitted={submit}
            />
            {asksFirstName(form, retrieval) && (
              <NameField
                hint={translate("check_in_firstname_label")}
                value={form.firstName}
                onChanged={(text) => {
                  form.firstName = text;
                }}
                validate={false}
                markAsError={errorCode === FIRST_NAME_WRONG}
                autoComplete="given-name"
                onSubmitted={submit}
              />
            )}
          </AppTabPanel>
        </AppTabs>
        <div className={styles.button}>
          <BottomActionButton
            label={translate("check_in_title")}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            enabled
            loading={loading}
            onPressed={submit}
          />
        </div>
      </div>
    </AppForm>
  );
});

/** The field for a name. */
const NameField = observer(function NameField(field: FormTextFieldProps) {
  return (
    <FormTextField
      // With the same key, a field that nobody touches would keep its mark.
      key={String(field.markAsError)}
      {...field}
      errorSuffix={translate("form_empty_error")}
      inputFilters={lookupNameFilters}
      enterKeyHint="go"
      upperCase
    />
  );
});

/**
 * Whether the last name is missing. That of a chosen trip is known. A reference from elsewhere may have come without one, or
 * with a wrong one.
 */
const lacksLastName = (reference: string, trips: Props["trips"]): boolean =>
  reference !== "" && !trips?.get(reference)?.lastName;

/**
 * Whether the form asks for a first name. A ticket belongs to one person. Should the airline ask all the same, people can
 * answer for as long as they read so.
 */
function asksFirstName({ byTicket, firstName }: CheckInFormCtrl, retrieval: CheckInRetrievalCtrl): boolean {
  const { errorCode, errorMessage, loading } = retrieval;
  if (loading) return firstName !== "";
  return [FIRST_NAME_WANTED, FIRST_NAME_WRONG].includes(errorCode) && (!byTicket || errorMessage !== "");
}
