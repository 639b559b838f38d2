import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { FormKey } from "#/design/forms/form_key";
import { useTitleId } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { lookupNameFilters } from "#/travel/contacts/lookup_names";
import texts from "./add_trip_built_in_texts";
import { addTripDraft } from "./add_trip_draft";
import styles from "./add_trip_sheet.module.css";

addBuiltInTexts(texts);

let isOpen = false;

/** Lets people name a booking, and finds it on the airline's web site, which hands its trip to the app. */
export async function showAddTripSheet(): Promise<void> {
  if (isOpen) return;
  isOpen = true;
  const isComplete = await showSheet<true>((close) => <AddTripSheet onSubmit={() => close(true)} />);
  isOpen = false;
  if (!isComplete) return;
  const { reference: pnrOrEticket, lastName } = addTripDraft;
  void appNavigator.open("/manage_booking", {
    title: translate("my_trips_add_title"),
    lastName,
    pnrOrEticket,
    enableCalendar: true,
  });
}

const needs = (label: string) => (text: string) =>
  text.trim() ? undefined : `${label} ${translate("form_empty_error")}`;

/** Last names on tickets have two letters at least, also those of people whose own has one. */
const findNameError = (label: string) => (text: string) =>
  text.trim().length === 1 ? translate("my_trips_add_short_name") : needs(label)(text);

const AddTripSheet = observer(function AddTripSheet({ onSubmit }: { onSubmit: () => void }) {
  const [formKey] = useState(() => new FormKey());
  const referenceLabel = translate("check_in_pnr_label");
  const nameLabel = translate("check_in_lastname_label");
  const submit = () => {
    if (formKey.validate()) onSubmit();
  };
  return (
    <BottomSheetPanel header={<SheetHandle label={ownText`Add Trip Bottom Sheet`} />} fillContent={false}>
      <AppForm formKey={formKey} isKept>
        <div className={styles.form}>
          <h2 id={useTitleId()}>{translate("my_trips_add_title")}</h2>
          <FormTextField
            hint={referenceLabel}
            value={addTripDraft.reference}
            onChanged={(text) => {
              addTripDraft.reference = text;
            }}
            inputPattern="[a-zA-Z0-9]"
            maxLength={13}
            upperCase
            validator={needs(referenceLabel)}
            autoComplete="off"
            enterKeyHint="next"
          />
          <FormTextField
            hint={nameLabel}
            value={addTripDraft.lastName}
            onChanged={(text) => {
              addTripDraft.lastName = text;
            }}
            inputFilters={lookupNameFilters}
            validator={findNameError(nameLabel)}
            autoComplete="family-name"
            enterKeyHint="go"
            onSubmitted={submit}
          />
          <AppButton
            label={translate("my_trip_button_add_label")}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            width="100%"
            padding="15px"
            onPress={submit}
          />
        </div>
      </AppForm>
    </BottomSheetPanel>
  );
});
