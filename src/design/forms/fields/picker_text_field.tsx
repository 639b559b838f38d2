import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField, type TextFieldLook } from "./form_text_field";
import type { AutoValidateMode } from "./use_field_check";
import { useGivenValue } from "./use_given_value";

interface Props extends TextFieldLook {
  /** The text in the field. Another value takes the place of what people chose, the same one leaves it. */
  value?: string;
  /** The label of the field. */
  label: string;
  /** The packaged drawing at the end of the field. */
  icon?: string;
  enabled?: boolean;
  /** Opens the picker, keeps the choice, and answers the text for it, or nothing when people chose nothing. */
  onPick: () => Promise<string | undefined>;
  /** Finds what is wrong with the choice, in place of the rule that something has to be chosen. */
  validator?: (text: string) => string | undefined;
  autoValidateMode?: AutoValidateMode;
}

/** A field that is filled by choosing. */
export const PickerTextField = observer(function PickerTextField(field: Props) {
  const { value = "", label, icon = "chevron_down", enabled, onPick, ...others } = field;
  const [text, setText] = useGivenValue(value);
  const pick = async () => {
    const chosen = await onPick();
    if (chosen !== undefined) setText(chosen);
  };
  return (
    <FormTextField
      hintStyle={{ type: "b1", color: "neutral2.exdark" }}
      {...others}
      value={text}
      hint={label}
      inputFilters={[]}
      readOnly
      enabled={enabled}
      suffixIcon={<AppSvgIcon name={icon} color="primary1.base" />}
      alwaysShowSuffix
      onTap={pick}
    />
  );
});
