import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { FormKey } from "#/design/forms/form_key";
import type { AddVoucherRequest } from "#/loyalty/vouchers/records/earlier_vouchers";
import { useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { lookupNameFilters } from "#/travel/contacts/lookup_names";
import styles from "./add_voucher_sheet.module.css";

/** Asks by which booking a voucher came. */
export const AddVoucherSheet = observer(function AddVoucherSheet({
  onSubmit,
}: {
  onSubmit: (booking: AddVoucherRequest) => void;
}) {
  const [formKey] = useState(() => new FormKey());
  const [pnr, setPnr] = useState("");
  const [lastName, setLastName] = useState("");
  const title = translate("zq_voucher_add_voucher_title");
  const submit = () => {
    if (formKey.validate()) onSubmit({ pnr, lastName: lastName.trim() });
  };
  return (
    <BottomSheetPanel header={<SheetHandle label={title} />} fillContent={false}>
      <AppForm formKey={formKey}>
        <div className={styles.form}>
          <h2 id={useTitleId()}>{title}</h2>
          <FormTextField
            hint={translate("zq_voucher_booking_reference_num_label")}
            value={pnr}
            onChanged={setPnr}
            inputPattern="[a-zA-Z0-9]"
            maxLength={6}
            upperCase
            errorSuffix={translate("form_empty_error")}
            autoComplete="off"
            enterKeyHint="next"
          />
          <FormTextField
            hint={translate("zq_voucher_last_name_label")}
            value={lastName}
            onChanged={setLastName}
            inputFilters={lookupNameFilters}
            upperCase
            errorSuffix={translate("form_empty_error")}
            autoComplete="family-name"
            enterKeyHint="done"
            onSubmitted={submit}
          />
          <AppButton label={translate("zq_voucher_add_label")} onPress={submit} />
        </div>
      </AppForm>
    </BottomSheetPanel>
  );
});
