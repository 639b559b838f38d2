import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { TitledSheet } from "#/design/base/panels/titled_sheet";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import type { PointServiceForm } from "#/loyalty/points/forms/point_service_form";
import { formatPointsNumber, readPoints } from "#/loyalty/points/rules/point_numbers";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./points_amount_input_sheet.module.css";

/** Lets people type how many points they want. Answers only what the service allows. */
export const showAmountInputSheet = (form: PointServiceForm): Promise<number | undefined> =>
  showSheet<number>((close) => <PointsAmountInputSheet form={form} onContinue={close} />, { height: 0.65 });

const PointsAmountInputSheet = observer(function PointsAmountInputSheet(sheet: {
  form: PointServiceForm;
  onContinue: (amount: number) => void;
}) {
  const { form, onContinue } = sheet;
  const { inputTitle, texts } = form.service;
  const [amount, setAmount] = useState(form.effectivePoints);
  const finish = form.validateAmount(amount) ? () => onContinue(amount) : undefined;
  // The field takes back a number that isn't taken over here.
  const type = (text: string) => {
    const typed = readPoints(text);
    if (typed <= form.maximum) setAmount(typed);
  };
  return (
    <TitledSheet
      title={translate(inputTitle)}
      footer={
        <AppButton
          label={translate("continue")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          onPress={finish}
        />
      }
    >
      <div className={styles.content}>
        <FormTextField
          value={formatPointsNumber(amount)}
          onChanged={type}
          hint={translate(inputTitle)}
          hintAsLabel={false}
          inputMode="numeric"
          autoComplete="off"
          hearsLetters
          autofocus
          fillColor="transparent"
          borderColor="transparent"
          textStyle={{ type: "h1", color: "primary1.base" }}
          onSubmitted={finish}
          validator={(text) => whatIsPossible(form, readPoints(text))}
          autoValidateMode="on user interaction"
        />
        <p>{translate(`${texts}_bottom_sheet_desc`, form.limits)}</p>
      </div>
    </TitledSheet>
  );
});

/** The text that says what is possible in place of an amount that can't be ordered. */
function whatIsPossible(form: PointServiceForm, amount: number): string | undefined {
  if (form.validateAmount(amount)) return undefined;
  const [below, above] = form.amountsAround(amount).map((around) => formatPointsNumber(around));
  if (below === undefined) return undefined;
  return above === undefined
    ? translate("point_services_amount_nearest", { amount: below })
    : translate("point_services_amounts_around", { below, above });
}
