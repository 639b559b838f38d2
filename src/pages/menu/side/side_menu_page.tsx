import { observer } from "mobx-react-lite";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { textLook } from "#/design/base/tokens/text_look";
import { BadgeHeaderBar } from "#/design/cards/bars/badge_header_bar";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { MenuModule } from "./menu_module";
import { SideMenuCtrl } from "./side_menu_ctrl";
import styles from "./side_menu_page.module.css";
import { SocialIconRow } from "./social_icon_row";
import { VersionFooter } from "./version_footer";

export const provide: Provide<"/menu"> = (scope) => scope.provide(SideMenuCtrl, () => new SideMenuCtrl());

/** All that the app offers, its settings, and the way out of the account. */
export default observer(function SideMenuPage() {
  const menu = useCtrl(SideMenuCtrl);
  const isFirst = useFirstPicture(menu);
  return (
    <AppPage bar={<MenuBar />}>
      <div className={styles.menu}>
        {menu.menuModules.map((module) => (
          <MenuModule key={`${module.groupId} ${module.key}`} module={module} isFirst={isFirst} />
        ))}
        {!isFirst && <Below />}
      </div>
    </AppPage>
  );
});

/** The rest of the menu, which comes right after the groups, by which people go. */
const Below = observer(function Below() {
  const menu = useCtrl(SideMenuCtrl);
  return (
    <>
      {menu.socialModules.length > 0 && (
        <section className={styles.social}>
          <h2 style={textLook({ type: "h6b", color: "primary2.base" })}>{translate("social_menu_title")}</h2>
          {menu.socialModules.map((module) => (
            <SocialIconRow key={module.key} module={module} />
          ))}
        </section>
      )}
      <VersionFooter />
    </>
  );
});

const MenuBar = observer(function MenuBar() {
  return (
    <div className={styles.bar}>
      <BadgeHeaderBar
        leadingIcon={
          <span className={styles.back}>
            <ToolbarBackButton title={ownText`menu`} />
          </span>
        }
        middle={<AppSvgIcon name="header_logo" label={ownText`Menu`} size={120} color="currentColor" />}
      />
    </div>
  );
});
