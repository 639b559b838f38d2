import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField, type TextFieldLook } from "./form_text_field";

interface Props extends TextFieldLook {
  /** What it shows until people choose, and whenever it changes. For another record, give the field another `key`. */
  value?: string;
  /** Also the message when nothing was chosen. */
  label: string;
  enabled?: boolean;
  /** Opens the picker, keeps the choice, and answers the text for it, or nothing when people chose nothing. */
  onPick: () => Promise<string | undefined>;
  /** In place of the rule that something has to be chosen. */
  validator?: (text: string) => string | undefined;
}

/** A field that is filled by choosing. */
export const PickerTextField = observer(function PickerTextField(field: Props) {
  const { value = "", label, enabled, onPick, ...others } = field;
  const [choice, setChoice] = useState({ text: value, inPlaceOf: value });
  const pick = async () => {
    const chosen = await onPick();
    if (chosen !== undefined) setChoice({ text: chosen, inPlaceOf: value });
  };
  return (
    <FormTextField
      hintStyle={{ type: "b1", color: "neutral2.exdark" }}
      {...others}
      value={choice.inPlaceOf === value ? choice.text : value}
      hint={label}
      inputFilters={[]}
      readOnly
      enabled={enabled}
      suffixIcon={<AppSvgIcon name="chevron_down" color="primary1.base" />}
      alwaysShowSuffix
      onTap={pick}
    />
  );
});
