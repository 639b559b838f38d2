import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { labelOf, type NamePart, optionsOf, textOf } from "#/checkin/forms/rules/field_contents";
import { findFieldError } from "#/checkin/forms/rules/field_errors";
import { valuesBelow } from "#/checkin/forms/rules/section_values";
import type { ShownField } from "#/checkin/forms/rules/shown_fields";
import { takesOnlyCapitals, typedFilters } from "#/checkin/forms/rules/typed_filters";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { allowFilter, lengthFilter } from "#/design/forms/fields/input_filters";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { RadioField } from "#/design/forms/fields/radio_field";
import { usePhoneEntry } from "#/travel/contacts/phone_fields";
import type { RegulatorySectionCtrl } from "./regulatory_section_ctrl";
import type { SectionPhone } from "./section_phone";

interface Props {
  form: RegulatorySectionCtrl;
  field: ShownField;
}

/** One thing that the airline asks for, as its configuration wants it asked. */
export const RegulatoryField = observer(function RegulatoryField(props: Props): ReactNode {
  const { type, alternatives, name, values } = props.field;
  if (alternatives) return <Choice {...props} />;
  switch (type.type) {
    case "text":
    case "textbox":
      return <Typed {...props} />;
    case "name-text": {
      const hasFirstName = (valuesBelow(values, name)?.firstName ?? null) !== null;
      return (
        <>
          {hasFirstName && <Typed {...props} part="firstName" />}
          <Typed {...props} part="lastName" />
        </>
      );
    }
    case "radio":
    case "radio-button":
      return <Radios {...props} />;
    default:
      return <Choice {...props} />;
  }
});

const fieldProps = ({ form, field }: Props, part?: NamePart) => {
  const { context } = form.options;
  return {
    label: `${labelOf(field, context, part)}*`,
    validator: () => findFieldError(field, context, part),
    autoValidateMode: form.isChecked ? "on user interaction" : "disabled",
  } as const;
};

const isForDigits = (pattern = ""): boolean =>
  /0-9|\\d/.test(pattern) && !/[a-z]/i.test(pattern.replaceAll("\\d", ""));

const typedProps = (props: Props, part?: NamePart) => {
  const { label, ...checks } = fieldProps(props, part);
  const { displayLength, maxLength, pattern } = props.field.type;
  // Without a length, or with none, people may type on.
  const longest = (displayLength && maxLength) || undefined;
  return {
    ...checks,
    hint: label,
    value: textOf(props.field, props.form.options.context, part),
    hearsLetters: true,
    inputFilters: [...typedFilters(props.field.type), lengthFilter(longest ?? Infinity)],
    inputMode: isForDigits(pattern) ? "numeric" : undefined,
    maxLength: longest,
    showCounter: displayLength,
    // Where small letters would be wrong, as in a passport's number, the keyboard begins with capitals.
    upperCase: takesOnlyCapitals(pattern),
    autoComplete: "off",
    enterKeyHint: "done",
  } as const;
};

const Typed = observer(function Typed({ part, ...props }: Props & { part?: NamePart }) {
  const { form, field } = props;
  const typed = typedProps(props, part);
  if (field.isLocked) return <Locked label={typed.hint} text={typed.value} />;
  const phone = form.phones.find(
    ({ numberField }) => numberField.name === field.name && numberField.values === field.values,
  );
  if (phone) return <Phone {...props} phone={phone} />;
  return (
    <FormTextField
      {...typed}
      onChanged={(text) => (part ? form.typeName(field, part, text) : form.change(field, text))}
    />
  );
});

/** A phone number. People may type or paste it with the code of its country, for which there is a field of its own. */
const Phone = observer(function Phone({ phone, ...props }: Props & { phone: SectionPhone }) {
  const entry = usePhoneEntry(
    phone.values,
    (values) => props.form.changePhone(phone, values),
    phone.diallingCodes,
  );
  return (
    <FormTextField {...typedProps(props)} {...entry} inputFilters={[allowFilter("[0-9+]")]} inputMode="tel" />
  );
});

const Choice = observer(function Choice(props: Props) {
  const { form, field } = props;
  const { label, ...checks } = fieldProps(props);
  const text = textOf(field, form.options.context);
  if (field.isLocked) return <Locked label={label} text={text} />;
  return (
    <PickerTextField
      {...checks}
      label={label}
      value={text}
      icon={field.type.type === "date-picker" ? "ci_ic_calendar" : "chevron_down"}
      onPick={() => form.pick(field)}
    />
  );
});

const Radios = observer(function Radios(props: Props) {
  const { form, field } = props;
  return (
    <RadioField
      {...fieldProps(props)}
      options={optionsOf(field, form.options.context) ?? []}
      value={String(field.values[field.name] ?? "")}
      onSelected={(value) => form.change(field, value)}
    />
  );
});

/** A field that only the airline can change. */
const Locked = observer(function Locked({ label, text }: { label: string; text: string }) {
  return (
    <FormTextField
      hint={label}
      value={text}
      readOnly
      validate={false}
      suffixIcon={<AppSvgIcon name="lock_keyhole" size={20} color="neutral2.exdark" />}
      alwaysShowSuffix
    />
  );
});
