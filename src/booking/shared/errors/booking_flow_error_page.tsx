import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

interface Props {
  errorCode?: number | undefined;
  image?: ReactNode;
  title?: string;
  description?: string;
  buttonLabel?: string;
  onButton?: () => unknown;
}

/** The page that stands for one of a booking that has nothing to show. Without any texts, people go back to the search. */
export default observer(function BookingFlowErrorPage(page: Props) {
  const {
    errorCode,
    image = buildPngAssetImage("general-error", 200),
    title = translate("booking_general_error_title"),
    // The text for missing information comes with its line breaks written out.
    description = translate("no_information_error_page").replaceAll("\\n", "\n"),
    buttonLabel = translate("back_to_search"),
    onButton = () => appNavigator.closeUntil("/home"),
  } = page;
  return (
    <AppPage
      leading={<ToolbarBackButton title={title} />}
      trailing={<ToolbarCloseButton label={translate("alert_close_label")} />}
      failure={{
        image,
        title,
        errorCode: errorCode === undefined ? undefined : String(errorCode),
        message: description,
        buttonLabel,
        onRetry: onButton,
      }}
    />
  );
});
