import { observer } from "mobx-react-lite";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { WebViewCtrl } from "./web_view_ctrl";
import styles from "./web_view_page.module.css";

export const WebViewBar = observer(function WebViewBar() {
  const page = useCtrl(WebViewCtrl);
  const { barTitle: title, args, isLocked, isBookingFlow } = page;
  const hasBackButton = !args.disableBackButton && page.hasBackButton && !isLocked;
  const hasCart = isBookingFlow && args.showCartIcon && !isLocked;
  return (
    <AppToolbar
      title={title}
      wideTrailing={hasCart}
      leading={hasBackButton && <ToolbarBackButton title={title} onPress={() => page.goBack()} />}
      trailingArea={
        <div className={styles.actions}>
          {hasCart && (
            <TapArea
              label={ownText`go to ${translate("booking_extra_services")}`}
              onTap={() => page.openExtras()}
            >
              <AppSvgIcon name="basket" color="neutral1.base" />
            </TapArea>
          )}
          {page.hasCloseButton && (
            <ToolbarCloseButton label={ownText`close ${title}`} onPress={() => page.tapClose()} />
          )}
        </div>
      }
    />
  );
});
