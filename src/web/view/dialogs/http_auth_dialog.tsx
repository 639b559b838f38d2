import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./http_auth_dialog.module.css";

export interface Credentials {
  readonly user: string;
  readonly password: string;
}

class CredentialsCtrl extends BaseCtrl implements Credentials {
  @observable accessor user = "";
  @observable accessor password = "";
}

/** Asks for the name and password that a server wants. */
export const showHttpAuthDialog = (title: string): Promise<Credentials | undefined> =>
  showDialog<Credentials>((close) => <HttpAuthDialog title={title} onAnswer={close} />, {
    provide: (scope) => scope.provide(CredentialsCtrl, () => new CredentialsCtrl()),
  });

const HttpAuthDialog = observer(function HttpAuthDialog(dialog: {
  title: string;
  onAnswer: (credentials?: Credentials) => void;
}) {
  const entered = useCtrl(CredentialsCtrl);
  const finish = () => dialog.onAnswer({ user: entered.user, password: entered.password });
  const common = { inputPattern: "[^ ]", errorSuffix: translate("form_empty_error") };
  return (
    <AppDialog
      title={dialog.title}
      message={
        <div className={styles.fields}>
          <FormTextField
            {...common}
            hint={ownText`Username`}
            autoComplete="username"
            value={entered.user}
            onChanged={(text) => {
              entered.user = text;
            }}
          />
          <FormTextField
            {...common}
            hint={ownText`Password`}
            autoComplete="current-password"
            obscureText
            value={entered.password}
            onChanged={(text) => {
              entered.password = text;
            }}
          />
        </div>
      }
      primaryButton={<AppButton label={translate("alert_ok")} onPress={finish} />}
      secondaryButton={
        <AppSecondaryButton label={translate("alert_close_label")} onPress={() => dialog.onAnswer()} />
      }
    />
  );
});
