import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { lookupNameFilters } from "#/travel/contacts/lookup_names";
import { FixYourPlanCtrl } from "./fix_your_plan_ctrl";
import styles from "./fix_your_plan_page.module.css";
import { showScenarios } from "./scenario_sheet";

export const provide: Provide<"/fix_plan"> = (scope) =>
  scope.provide(FixYourPlanCtrl, () => new FixYourPlanCtrl());

/** The page for people whose flight the airline has changed. */
export default observer(function FixYourPlanPage() {
  const plan = useCtrl(FixYourPlanCtrl);
  return (
    <AppPage title={translate("fix_your_plan_title")}>
      <div className={styles.page}>
        <p className={styles.header}>{translate("fix_your_plan_header")}</p>
        <div
          className={styles.banner}
          style={{ backgroundImage: `url(${JSON.stringify(resolveResourcePath("bg_quillo.webp"))})` }}
        >
          <p>{translate("fix_your_plan_img_desc")}</p>
          <img src={resolveResourcePath("fixyourplan_img.webp")} alt="" width={112} height={96} />
        </div>
        <TapArea onTap={() => showScenarios(plan)}>
          <span className={styles.info}>
            <AppSvgIcon name="circle_question" size={20} color="primary1.base" />
            {translate("fix_your_plan_info")}
          </span>
        </TapArea>
        {plan.resultMessage && <Result message={plan.resultMessage} />}
        <LookUpForm />
      </div>
    </AppPage>
  );
});

const Result = observer(function Result({ message }: { message: string }) {
  const plan = useCtrl(FixYourPlanCtrl);
  return (
    <div role="status">
      <NoticeBox type={NoticeType.info}>
        <LinkedText
          text={translate(message)}
          style={{ type: "b2bk", color: "primary2.base" }}
          spans={[
            {
              key: "customerservice",
              text: translate("fix_your_plan_error_msg_out_of_scope_customer_service"),
              style: { type: "b2bk", color: "primary1.light" },
              onTap: () => plan.openContactCentre(),
            },
          ]}
        />
      </NoticeBox>
    </div>
  );
});

const referenceError = (text: string): string | undefined => {
  if (text.length === 6) return undefined;
  return translate(text ? "fix_your_plan_info_booking_ref_error" : "form_empty_error");
};

const nameError = (text: string): string | undefined => {
  const { length } = text.trim();
  if (length > 1) return undefined;
  return translate(
    length ? "fix_your_plan_info_lastname_length_error" : "fix_your_plan_info_lastname_empty_error",
  );
};

const LookUpForm = observer(function LookUpForm() {
  const plan = useCtrl(FixYourPlanCtrl);
  const isLoading = plan.work.current !== undefined;
  return (
    <AppForm formKey={plan.formKey} isKept>
      <div className={styles.form}>
        <FormTextField
          hint={translate("fix_your_plan_booking_ref_label")}
          value={plan.bookingReference}
          onChanged={(text) => {
            plan.bookingReference = text;
          }}
          inputPattern="[a-zA-Z0-9]"
          maxLength={6}
          validator={referenceError}
          enabled={!isLoading}
          autoComplete="off"
          enterKeyHint="next"
          hearsLetters
          upperCase
        />
        <FormTextField
          hint={translate("fix_your_plan_last_name_label")}
          value={plan.lastName}
          onChanged={(text) => {
            plan.lastName = text;
          }}
          inputFilters={lookupNameFilters}
          validator={nameError}
          enabled={!isLoading}
          autoComplete="family-name"
          enterKeyHint="go"
          hearsLetters
          onSubmitted={() => void plan.submit()}
        />
        <BottomActionButton
          label={translate("fix_your_plan_submit")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          enabled={plan.isFilled}
          loading={isLoading}
          onPressed={() => plan.submit()}
        />
      </div>
    </AppForm>
  );
});
