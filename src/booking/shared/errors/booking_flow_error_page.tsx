import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import styles from "./booking_flow_error_page.module.css";

interface Props {
  errorCode?: number | undefined;
  image?: ReactNode;
  title?: string;
  description?: string;
  buttonLabel?: string;
  onButton?: () => unknown;
}

/** Stands for a page of a booking that has nothing to show. Without any texts, people go back to the search. */
export default observer(function BookingFlowErrorPage(page: Props) {
  const {
    errorCode,
    image = buildPngAssetImage("general-error", 200),
    title = translate("booking_general_error_title"),
    // This one text comes with its line breaks written out.
    description = translate("no_information_error_page").replaceAll("\\n", "\n"),
    buttonLabel = translate("back_to_search"),
    onButton = () => appNavigator.closeUntil("/home"),
  } = page;
  return (
    <div className={styles.page}>
      <AppToolbar
        leading={<ToolbarBackButton title={title} />}
        trailing={<AppSvgIcon name="icon_close" color="neutral1.base" />}
        trailingLabel={translate("alert_close_label")}
        onTrailingTap={() => appNavigator.back()}
      />
      <main className={styles.content}>
        <ErrorStateView
          image={image}
          title={title}
          errorCode={errorCode === undefined ? undefined : String(errorCode)}
          message={description}
          buttonLabel={buttonLabel}
          onRetry={onButton}
        />
      </main>
    </div>
  );
});
