import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ChoiceField } from "#/design/forms/fields/choice_field";
import { FieldValue } from "#/design/forms/fields/field_value";

interface Props {
  label: string;
  /** The travellers and their cabin: "2 passengers Economy". */
  summary: string;
  /** Called for a tap. Without it, nothing can be changed. */
  onTap: (() => unknown) | undefined;
}

export const PassengersCabinField = observer(function PassengersCabinField({ label, summary, onTap }: Props) {
  return (
    <ChoiceField name={label} isFilled onTap={onTap}>
      <FieldValue
        label={label}
        value={summary}
        suffix={onTap && <AppSvgIcon name="chevron_down" color="primary1.base" />}
      />
    </ChoiceField>
  );
});
