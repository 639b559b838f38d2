import { observer } from "mobx-react-lite";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import type { ArgumentsOf } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import styles from "./check_in_acceptance_error_page.module.css";

/** Says that people aren't checked in, and that the way on isn't here. */
export default observer(function CheckInAcceptanceErrorPage({
  errorTitle,
  errorDesc,
  onCheckIn,
}: ArgumentsOf<"/check_in_acceptance_error">) {
  const exit = translate("check_in_unable_to_complete_exit");
  const leave = () => appNavigator.back();
  return (
    <AppPage
      title={translate("check_in_title")}
      leading={<ToolbarBackButton title={ownText`check in acceptance error`} />}
    >
      <div className={styles.content}>
        <AppSvgIcon name="ci_ic_acceptance_error" size={160} />
        <div role="alert">
          {errorTitle && <h2>{errorTitle}</h2>}
          <p>{errorDesc}</p>
        </div>
        <AppButton
          label={onCheckIn ? translate("check_in_unable_to_complete_continue") : exit}
          width="100%"
          padding="15px"
          onPress={() => {
            leave();
            onCheckIn?.();
          }}
        />
        {onCheckIn && <AppSecondaryButton label={exit} width="100%" padding="15px" onPress={leave} />}
      </div>
    </AppPage>
  );
});
