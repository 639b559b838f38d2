import { observer } from "mobx-react-lite";
import { useId } from "react";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AppFeedbackCtrl } from "./app_feedback_ctrl";
import styles from "./app_feedback_page.module.css";

export const provide: Provide<"/app_feedback"> = (scope) =>
  scope.provide(AppFeedbackCtrl, () => new AppFeedbackCtrl());

export default observer(function AppFeedbackPage() {
  return (
    <AppPage title={translate("app_feedback_title")} footer={<SubmitBar />}>
      <FeedbackCard />
    </AppPage>
  );
});

export const FeedbackCard = observer(function FeedbackCard() {
  const feedback = useCtrl(AppFeedbackCtrl);
  const question = useId();
  return (
    <section className={styles.card}>
      <AppSvgIcon name={`img-feedback-${feedback.rating}`} size={96} />
      <h2 id={question}>{translate("app_feedback_question")}</h2>
      <p>{translate("app_feedback_desc")}</p>
      <Stars labelledBy={question} />
      {feedback.isUnhappy && <Apology />}
    </section>
  );
});

const Stars = observer(function Stars({ labelledBy }: { labelledBy: string }) {
  const feedback = useCtrl(AppFeedbackCtrl);
  const name = useId();
  return (
    <div role="radiogroup" aria-labelledby={labelledBy} className={styles.stars}>
      {[1, 2, 3, 4, 5].map((rating) => (
        <label key={rating}>
          <input
            type="radio"
            name={name}
            aria-label={ownText`${rating} Star`}
            checked={rating === feedback.rating}
            disabled={feedback.isLoading}
            onChange={() => {
              feedback.rating = rating;
            }}
          />
          <AppSvgIcon name={`img-feedback-${rating <= feedback.rating ? "yellow" : "gray"}-star`} size={30} />
        </label>
      ))}
    </div>
  );
});

const Apology = observer(function Apology() {
  const feedback = useCtrl(AppFeedbackCtrl);
  return (
    <div className={styles.apology}>
      <p>{translate("app_feedback_apologize")}</p>
      <AppForm formKey={feedback.formKey} isKept={feedback.isLoading}>
        <FormTextField
          value={feedback.text}
          onChanged={(text) => {
            feedback.text = text;
          }}
          hint={translate("app_feedback_review_hint")}
          multiline
          maxLength={500}
          showCounter
          validate={false}
          enabled={!feedback.isLoading}
        />
      </AppForm>
    </div>
  );
});

const SubmitBar = observer(function SubmitBar() {
  const feedback = useCtrl(AppFeedbackCtrl);
  return (
    <BottomActionButton
      label={translate("contact_us_submit")}
      enabled
      loading={feedback.isLoading}
      onPressed={() => feedback.submit()}
    />
  );
});
