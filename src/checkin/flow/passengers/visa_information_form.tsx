import { observer } from "mobx-react-lite";
import { PassengerHelpCtrl } from "#/checkin/flow/passenger_help_ctrl";
import { TravelReadyVisaCard } from "#/checkin/flow/travel_ready/travel_ready_visa_card";
import { RegulatorySectionCard } from "#/checkin/forms/sections/regulatory_section_card";
import {
  completionTag,
  DeclineSwitch,
  SaveButton,
  SectionFields,
} from "#/checkin/forms/sections/regulatory_section_form";
import { AppForm } from "#/design/forms/app_form";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { RadioField } from "#/design/forms/fields/radio_field";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import type { PaxRegulatoryCtrl } from "./pax_regulatory_ctrl";
import { VisaCondition, type VisaInformationCtrl } from "./visa_information_ctrl";
import styles from "./visa_information_form.module.css";

interface Props {
  passenger: PaxRegulatoryCtrl;
  visa: VisaInformationCtrl;
}

const textOf = (key: string) => translate(`check_in_pax_info_visaInformation_${key}`);

/** Whether a passenger has a visa, and then its details. */
export const VisaInformationForm = observer(function VisaInformationForm({ passenger, visa }: Props) {
  const { form } = visa;
  const isExpanded = form.isExpanded ?? form === passenger.currentSection;
  const question = textOf("have_visa_info_desc");
  const { texts } = form.options.context;
  const exemption = texts.sectionDescription(form.name, form.passengerName) || question;
  if (!form.section.requiredDetailsFields?.length) return null;
  return (
    <RegulatorySectionCard
      title={textOf("title")}
      tag={completionTag(visa)}
      isExpanded={isExpanded}
      opensByItself={form.isExpanded === undefined}
      onToggle={() => visa.toggle(!isExpanded)}
      button={<SaveButton form={form} entries={visa} />}
    >
      <div className={styles.content}>
        {form.section.canBeDeclined && <DeclineSwitch form={form} description={exemption} />}
        {!form.isDeclined && (
          <>
            <RadioField
              label={question}
              options={[
                { value: true, label: textOf("have_visa_info_yes") },
                { value: false, label: textOf("have_visa_info_no") },
              ]}
              value={visa.hasVisa}
              onSelected={(answer) => {
                visa.hasVisa = answer;
              }}
            />
            {visa.hasVisa === true && <VisaDetails passenger={passenger} visa={visa} />}
            {visa.hasVisa === false && <ConditionField visa={visa} />}
          </>
        )}
      </div>
    </RegulatorySectionCard>
  );
});

const VisaDetails = observer(function VisaDetails({ passenger, visa }: Props) {
  const help = useCtrl(PassengerHelpCtrl);
  return (
    <>
      {passenger.canCheckOnline("visa") ? (
        <TravelReadyVisaCard onStart={() => help.checkOnline(passenger, "visa", visa.form.name)} />
      ) : (
        <p>{textOf("yes_desc")}</p>
      )}
      <SectionFields form={visa.form} />
    </>
  );
});

const labelOf = (condition: VisaCondition | undefined): string => {
  if (!condition) return "";
  return textOf(
    condition === VisaCondition.show_visa_at_departure ? "showVisaAtDeparture" : "requestVisaOnArrival",
  );
};

const ConditionField = observer(function ConditionField({ visa }: { visa: VisaInformationCtrl }) {
  const label = textOf("visaCondition");
  const pick = async () => {
    const chosen = await showOptionSheet<VisaCondition>({
      title: label,
      items: VisaCondition.values,
      optionOf: (condition) => ({ id: condition, label: labelOf(condition) }),
      selected: visa.condition,
      sheet: { height: 0.4 },
    });
    if (chosen) visa.condition = chosen;
    return undefined;
  };
  return (
    <>
      <p>{textOf("no_desc")}</p>
      <AppForm formKey={visa.conditionKey}>
        <PickerTextField
          label={`${label}*`}
          value={labelOf(visa.condition)}
          onPick={pick}
          validator={(text) =>
            text ? undefined : translate("check_in_pax_info_validation_field_required", { field: label })
          }
        />
      </AppForm>
    </>
  );
});
