import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { ErrorNotice } from "#/design/base/notices/error_notice";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppForm } from "#/design/forms/app_form";
import { CheckRow } from "#/design/forms/fields/check_row";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { canGetMail, ResendBoardingPassCtrl } from "./resend_boarding_pass_ctrl";
import styles from "./resend_boarding_pass_page.module.css";

export const provide: Provide<"/check_in_resend_boarding_pass"> = (scope, args) =>
  scope.provide(ResendBoardingPassCtrl, () => new ResendBoardingPassCtrl(args));

const LONGEST_ADDRESS = 90;

const textOf = (name: string): string => translate(`check_in_resend_boarding_pass_${name}`);

export default observer(function CheckInResendBoardingPassPage() {
  const page = useCtrl(ResendBoardingPassCtrl);
  const { notAcceptedLines: lines } = page;
  return (
    <AppPage title={textOf("title")} loading={page.isLoading}>
      <div className={styles.content}>
        {page.isIncomplete && <NoticeBox type="error" message={textOf("inhibited_msg")} bullets={lines} />}
        <ErrorNotice error={page.work.failure} />
        <section className={styles.card}>
          <h2>{textOf("title_2")}</h2>
          <CheckRow
            value={page.isWanted}
            name={textOf("checkbox_title")}
            onChanged={(isWanted) => {
              page.isWanted = isWanted;
            }}
          >
            <strong>{textOf("checkbox_title")}</strong>
            <span>{textOf("checkbox_subtitle")}</span>
          </CheckRow>
          <AppForm>
            <FormTextField
              hint={textOf("email")}
              value={page.email}
              onChanged={(email) => {
                page.email = email;
              }}
              hearsLetters
              inputPattern="\S"
              maxLength={LONGEST_ADDRESS}
              validator={(email) =>
                canGetMail(email) ? undefined : translate("check_in_pax_selection_validation_email")
              }
              autoValidateMode="on user interaction"
              inputMode="email"
              autoComplete="email"
              enterKeyHint="done"
            />
          </AppForm>
        </section>
        <AppButton
          label={textOf("button")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          padding="12px 24px"
          width="100%"
          onPress={page.canSend ? () => page.send() : undefined}
        />
      </div>
      {page.work.current && <LoadingOverlay />}
    </AppPage>
  );
});
