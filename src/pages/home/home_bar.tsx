import { observer } from "mobx-react-lite";
import { trackButtonTap } from "#/analytics/tracking";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BadgeHeaderBar } from "#/design/cards/bars/badge_header_bar";
import { unreadMessages } from "#/notifications/unread_messages";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./home_bar.module.css";

/** The bar with the menu. It is part of the header, until that has gone. Then it comes back in white and stays. */
export const HomeBar = observer(function HomeBar({ isCollapsed }: { isCollapsed: boolean }) {
  const unread = unreadMessages.count;
  return (
    <div className={styles.place}>
      <div className={styles.bar} data-collapsed={isCollapsed}>
        <BadgeHeaderBar
          leadingLabel={ownText`Side Menu`}
          leadingIcon={
            <span data-anchor="side_menu">
              <AppSvgIcon name="icon_side_menu" color="currentColor" />
            </span>
          }
          onLeadingTap={() => {
            const closed = appNavigator.open("/menu");
            trackButtonTap("Side Menu", "/home");
            return closed;
          }}
          middle={
            <AppSvgIcon
              name="header_logo"
              label={translate("nav_bar_home")}
              size={120}
              color="currentColor"
            />
          }
          trailingLabel={ownText`Notification Hub`}
          trailingIcon={<AppSvgIcon name="icon_noti_centre" color="currentColor" />}
          onTrailingTap={() => {
            trackButtonTap("Notification Hub", "/home");
            return appNavigator.open("/notification-hub");
          }}
          badgeText={unread > 99 ? "99+" : unread ? String(unread) : undefined}
          badgeColor="semantic4.base"
          badgeTextStyle={{ type: "captSmall", color: "neutral1.base" }}
        />
      </div>
    </div>
  );
});
