import { observer } from "mobx-react-lite";
import styles from "#/booking/passengers/forms/passenger_form.module.css";
import { PassengerFormController, programmeText } from "#/booking/passengers/forms/passenger_form_ctrl";
import { numberCharacters } from "#/booking/passengers/forms/rules/passenger_errors";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { TooltipBubble } from "#/design/cards/panels/tooltip_bubble";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";

const textOf = (key: string) => translate(`booking_pax_info_form_frequent_flyer_section_${key}`);

/** The membership to which the points of a passenger go. What is entered can't be folded away. */
export const FrequentFlyerSection = observer(function FrequentFlyerSection() {
  const form = useCtrl(PassengerFormController);
  const { programme, frequentFlyerNumber } = form.passenger;
  return (
    <ExpandablePanel
      initiallyExpanded
      staysOpen={Boolean(programme || frequentFlyerNumber)}
      titleBuilder={() => (
        <>
          <span className={styles.title}>{textOf("title")}</span>
          <span className={styles.description}>{textOf("desc")}</span>
        </>
      )}
    >
      <div className={styles.unfolded}>
        <div className={styles.tools}>
          <TooltipBubble
            target={<AppSvgIcon name="circle-info" size={20} color="primary1.base" />}
            content={textOf("hint")}
            color="primary2.base"
          />
          <TapArea label={ownText`clear frequent flyer`} onTap={() => form.clearCard()}>
            <span className={styles.link}>{textOf("clear")}</span>
          </TapArea>
        </div>
        <ProgrammeField />
        <NumberField />
      </div>
    </ExpandablePanel>
  );
});

const ProgrammeField = observer(function ProgrammeField() {
  const form = useCtrl(PassengerFormController);
  const { programme } = form.passenger;
  return (
    <PickerTextField
      label={textOf("program")}
      value={programme && programmeText(programme)}
      enabled={form.inputFields?.frequentFlyer?.isEditable ?? false}
      validator={() => form.errors.programme}
      autoValidateMode="always"
      onPick={() => form.pickProgramme()}
    />
  );
});

const NumberField = observer(function NumberField() {
  const form = useCtrl(PassengerFormController);
  const { programme, frequentFlyerNumber = "" } = form.passenger;
  return (
    <FormTextField
      hint={textOf("number")}
      value={frequentFlyerNumber}
      onChanged={(text) => {
        form.passenger.frequentFlyerNumber = text;
      }}
      hearsLetters
      inputPattern={`[${numberCharacters(programme?.inputType)}]`}
      maxLength={25}
      enabled={form.inputFields?.frequentFlyerNumber?.isEditable ?? false}
      validator={() => form.errors.frequentFlyerNumber}
      autoValidateMode="always"
      autoComplete="off"
      enterKeyHint="done"
    />
  );
});
