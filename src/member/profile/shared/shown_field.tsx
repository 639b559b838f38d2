import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { EmailText } from "#/design/base/texts/email_text";
import { FieldBox } from "#/design/forms/fields/field_box";

interface Props {
  label: string;
  value: string;
  trailing?: ReactNode;
}

/** A detail that looks like a field, but can't be changed. */
export const ShownField = observer(function ShownField({ label, value, trailing }: Props) {
  return (
    <FieldBox label={label} keepsLabel isEmpty={!value} suffix={trailing}>
      {value.includes("@") ? <EmailText address={value} /> : value || "\u00a0"}
    </FieldBox>
  );
});
