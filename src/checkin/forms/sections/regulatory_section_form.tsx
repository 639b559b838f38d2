import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { AppForm } from "#/design/forms/app_form";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { translate } from "#/toolkit/translations";
import { RegulatoryField } from "./regulatory_field";
import { RegulatorySectionCard } from "./regulatory_section_card";
import type { RegulatorySectionCtrl, SectionState } from "./regulatory_section_ctrl";
import styles from "./regulatory_section_form.module.css";

interface Props {
  form: RegulatorySectionCtrl;
  /** Whether the section stands open until people fold it. */
  initiallyExpanded?: boolean;
  /** Whether the nationality in this passport is another one than that which the airline knows. */
  hasOtherNationality?: boolean;
  /** What stands above the fields: a passport that has been verified. */
  children?: ReactNode;
}

/** One section of what a passenger has to tell, to be filled in and saved by itself. */
export const RegulatorySectionForm = observer(function RegulatorySectionForm(props: Props) {
  const { form, initiallyExpanded = false } = props;
  const { texts } = form.options.context;
  const isExpanded = form.isExpanded ?? initiallyExpanded;
  if (!form.name || !form.section.requiredDetailsFields?.length) return null;
  return (
    <RegulatorySectionCard
      title={texts.sectionTitle(form.name)}
      tag={completionTag(form)}
      isExpanded={isExpanded}
      opensByItself={form.isExpanded === undefined}
      onToggle={() => {
        form.isExpanded = !isExpanded;
      }}
      button={<SaveButton form={form} entries={form} />}
    >
      <div className={styles.content}>
        <Introduction form={form} />
        {props.children}
        {!form.isDeclined && <SectionFields {...props} />}
        {form.isBusy && <InputBlocker />}
      </div>
    </RegulatorySectionCard>
  );
});

/** How a section stands. Folded away, it would look finished although a change in it isn't saved. */
export function completionTag({ isComplete, hasUnsavedEntries }: SectionState) {
  if (hasUnsavedEntries) return { text: translate("form_not_saved"), color: "neutral2.dark" };
  return isComplete
    ? { text: translate("check_in_pax_info_card_status_completed"), color: "secondary2.base" }
    : { text: translate("check_in_pax_info_card_status_incomplete"), color: "neutral2.dark" };
}

export const SectionFields = observer(function SectionFields(props: Props) {
  const { form } = props;
  return (
    <AppForm formKey={form.formKey} isPart>
      <div key={form.fillings} className={styles.fields}>
        <Fields {...props} />
      </div>
    </AppForm>
  );
});

const Introduction = observer(function Introduction({ form }: Props) {
  const description = form.options.context.texts.sectionDescription(form.name, form.passengerName);
  const { canBeDeclined } = form.section;
  if (!canBeDeclined && !description) return null;
  if (canBeDeclined) return <DeclineSwitch form={form} description={description} />;
  return <p className={styles.introduction}>{description}</p>;
});

/** The switch by which people decline a section, which they don't have to fill in then. The words beside it react, too. */
export const DeclineSwitch = observer(function DeclineSwitch({
  form,
  description,
}: Props & { description: string }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch is one
    <label className={styles.introduction}>
      <ToggleSwitch
        initialValue={form.isDeclined}
        label={description || undefined}
        onChanged={(isDeclined) => {
          form.isDeclined = isDeclined;
        }}
      />
      <span>{description}</span>
    </label>
  );
});

const Fields = observer(function Fields({ form, hasOtherNationality }: Props) {
  return form.fields.map((field) => (
    <div key={`${field.within?.typeName} ${field.name}`} className={styles.field}>
      <RegulatoryField form={form} field={field} />
      {hasOtherNationality && field.section === "travelDocument" && field.name === "nationalityCode" && (
        <p className={styles.warning}>
          <AppSvgIcon name="circle-exclamation" size={16} color="semantic3.base" />
          {translate("check_in_pax_info_trh_passport_different_country_selected")}
        </p>
      )}
    </div>
  ));
});

interface SaveButtonProps {
  form: RegulatorySectionCtrl;
  /** What the button saves. Only a section that stands open has to know whether there is anything. */
  entries: Pick<RegulatorySectionCtrl, "hasChanged" | "submit">;
}

export const SaveButton = observer(function SaveButton({ form, entries }: SaveButtonProps) {
  return (
    <BusyBox isBusy={form.isBusy}>
      <AppButton
        label={translate(form.isDeclined ? "check_in_pax_info_card_continue" : "check_in_pax_info_card_save")}
        labelStyle={{ type: "h6", color: "neutral1.base" }}
        padding="12px 24px"
        onPress={entries.hasChanged ? () => entries.submit() : undefined}
      />
    </BusyBox>
  );
});
