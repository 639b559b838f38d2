import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { FormTextField, type FormTextFieldProps } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { translate } from "#/toolkit/translations";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import type { FieldErrors } from "./contact_errors";
import type { PhoneValues } from "./dialled_number";
import { bringsCode, type DiallingCodes, withoutSign } from "./dialling_codes";

interface Props {
  phone: PhoneValues;
  errors: FieldErrors<PhoneValues>;
  onChanged: (change: Partial<PhoneValues>) => void;
  diallingCodes: DiallingCodes;
  /** Whether the number is that of whoever holds the phone, which can fill it in. */
  isOwn?: boolean;
  enterKeyHint: "next" | "done";
}

/** A dialling code and the number behind it. */
export const PhoneFields = observer(function PhoneFields(fields: Props) {
  const { phone, errors, onChanged, diallingCodes, isOwn } = fields;
  const pick = async () => {
    const country: BookingCountry | undefined = await diallingCodes.pick(phone.country);
    if (country) onChanged({ country });
    return country && diallingCodes.diallingCodeLabel(country);
  };
  return (
    <>
      <PickerTextField
        label={translate("booking_pax_info_form_country_code")}
        value={phone.country && diallingCodes.diallingCodeLabel(phone.country)}
        validator={() => errors.country}
        autoValidateMode="on user interaction"
        onPick={pick}
      />
      <FormTextField
        hint={translate("booking_pax_info_form_phone_number")}
        value={phone.number}
        {...usePhoneEntry(phone, onChanged, diallingCodes)}
        hearsLetters
        inputPattern="[0-9+]"
        validator={() => errors.number}
        autoValidateMode="on user interaction"
        inputMode="tel"
        autoComplete={isOwn ? "tel-national" : "off"}
        enterKeyHint={fields.enterKeyHint}
      />
    </>
  );
});

/** What a field for phone numbers does with what people type: it reads a code that they bring along. */
export function usePhoneEntry(
  phone: PhoneValues,
  onChanged: (phone: PhoneValues) => void,
  diallingCodes: DiallingCodes,
): Required<Pick<FormTextFieldProps, "onChanged" | "onLeft">> {
  /** The last number without a code. */
  const plain = useRef("");
  return {
    onChanged: (text) => {
      if (!bringsCode(phone.number)) plain.current = phone.number;
      onChanged(diallingCodes.readNumber(text, phone));
    },
    onLeft: (number) => {
      if (!bringsCode(number)) return;
      // Before a number that stood there already, the sign alone tells nothing. Of "00", the first 0 looks like one for calls at home.
      const isSignAlone =
        plain.current !== "" && withoutSign(number).replace(/^0/, "") === plain.current.replace(/^0/, "");
      onChanged(
        isSignAlone
          ? { ...phone, number: withoutSign(number) }
          : diallingCodes.readNumber(number, { ...phone, number: "" }),
      );
    },
  };
}
