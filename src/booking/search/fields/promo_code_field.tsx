import { observer } from "mobx-react-lite";
import { FormTextField } from "#/design/forms/fields/form_text_field";

interface Props {
  label: string;
  value: string;
  onChanged?: (code: string) => void;
}

export const PromoCodeField = observer(function PromoCodeField({ label, value, onChanged }: Props) {
  return (
    <FormTextField
      hint={label}
      value={value}
      onChanged={onChanged}
      enabled={onChanged !== undefined}
      validate={false}
      borderWidth={1.5}
      inputFilters={[]}
      autoComplete="off"
      enterKeyHint="done"
    />
  );
});
