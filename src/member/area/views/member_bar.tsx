import { observer } from "mobx-react-lite";
import type { Ref } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BadgeHeaderBar } from "#/design/cards/bars/badge_header_bar";
import { trackAreaTap } from "#/member/area/member_web_pages";
import { showServiceLine } from "#/member/area/sheets/service_line_sheets";
import { callName } from "#/member/session/member_name";
import { SessionManager } from "#/member/session/session_manager";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import styles from "./member_bar.module.css";

/** Part of the header, until that has gone. Then it comes back in white, with the member's name, and stays. */
export const MemberBar = observer(function MemberBar({ ref }: { ref: Ref<HTMLDivElement> }) {
  return (
    <div className={styles.place}>
      <div ref={ref} className={styles.bar}>
        <BadgeHeaderBar
          leadingLabel={ownText`Side Menu`}
          leadingIcon={<AppSvgIcon name="icon_side_menu" color="currentColor" />}
          onLeadingTap={() => {
            trackAreaTap("Side Menu");
            return appNavigator.open("/menu");
          }}
          middle={<span className={styles.name}>{callName(SessionManager.profile)}</span>}
          trailingLabel={ownText`Premier Line`}
          trailingIcon={<AppSvgIcon name="circle-phone-flip" color="currentColor" />}
          onTrailingTap={showServiceLine}
        />
      </div>
    </div>
  );
});
