import { observer } from "mobx-react-lite";
import { type ReactElement, type ReactNode, useId } from "react";
import { webViewLinks } from "#/core/link_target";
import { tagOfLocale } from "#/core/locale_names";
import { usePress } from "#/design/base/buttons/use_press";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { textLook } from "#/design/base/tokens/text_look";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { routeOfLink, sideMenuLink } from "#/pages/menu/open_menu_entry";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { currentLocale, translate } from "#/toolkit/translations";
import { drawLabelledTitle } from "./labelled_title";
import { menuItemLabels } from "./menu_labels";
import styles from "./menu_row.module.css";
import { SideMenuCtrl } from "./side_menu_ctrl";

/** An entry of the side menu. All of the row reacts, also where it is a switch. */
export const MenuRow = observer(function MenuRow({ entry }: { entry: QuickMenuShortcut }) {
  const menu = useCtrl(SideMenuCtrl);
  const action = menu.actionOf(entry);
  const { press } = usePress(action);
  const more = useId();
  const toggle = menu.switchOf(entry);
  const { title = "" } = entry;
  const name = ownText`tap on ${title}`;
  if (toggle) {
    const { isOn, isStrict, onChanged } = toggle;
    return (
      // biome-ignore lint/a11y/noLabelWithoutControl: the switch is one
      <label className={styles.row}>
        {drawContent(
          menu,
          entry,
          <ToggleSwitch initialValue={isOn} isStrict={isStrict} onChanged={onChanged} label={name} />,
        )}
      </label>
    );
  }
  const content = drawContent(menu, entry, drawEnd(menu, entry));
  if (!action) return <div className={styles.row}>{content}</div>;
  return (
    <button type="button" className={styles.row} aria-label={name} aria-describedby={more} onClick={press}>
      <span id={more} className={styles.described}>
        {content}
      </span>
    </button>
  );
});

// The content of a row. This is no component: a long menu has so many rows that each of them would cost a slow phone a moment.
function drawContent(menu: SideMenuCtrl, entry: QuickMenuShortcut, end: ReactNode): ReactElement {
  const { id = "", title = "", icon, tag } = entry;
  const isLogout = tag === "/logout";
  return (
    <>
      {!isLogout && (
        <span className={styles.icon}>
          <AppImage source={icon ?? ""} width={25} height={25} fit="contain" />
        </span>
      )}
      <span className={styles.words}>
        <span className={styles.title}>
          {drawLabelledTitle({
            title,
            look: textLook({
              type: isLogout ? "b2b" : "b2",
              color: isLogout ? "primary1.base" : "primary2.base",
            }),
            labels: menuItemLabels(id, menu.now),
          })}
        </span>
        <span className={styles.end}>{end}</span>
      </span>
    </>
  );
}

/** What stands at the end of a row, besides its title. */
function drawEnd(menu: SideMenuCtrl, entry: QuickMenuShortcut): ReactNode {
  const link = sideMenuLink(entry);
  const route = routeOfLink(link ?? "");
  if (route === "/customTabs" || webViewLinks.has(route))
    return <AppSvgIcon name="sm_link_icon" label={ownText`link`} size={16} color="neutral2.dark" />;
  if (route === "/country_setting")
    return menu.countriesLoading ? <LoadingAnimationView size={25} /> : menu.chosenCountry.Name;
  if (route === "/language_setting") return translate(tagOfLocale(currentLocale()));
  if (link !== undefined || entry.tag !== "/logout") return null;
  if (menu.isSigningOut) return <LoadingAnimationView size={25} />;
  return <AppSvgIcon name="sm_log_out" label={ownText`log out`} color="primary1.base" />;
}
