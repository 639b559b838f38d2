import { observer } from "mobx-react-lite";
import { useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { accessControl } from "#/core/config/access_control";
import { AppImage } from "#/design/base/pictures/app_image";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { loadOnce } from "#/toolkit/load_once";
import { translate } from "#/toolkit/translations";
import { homeMenuModules } from "./home_shortcuts";
import styles from "./quick_menu.module.css";
import { ShortcutGrid } from "./shortcut_grid";

/** The shortcut that leads to all the others. */
const moreShortcut = (): QuickMenuShortcut => ({
  id: "more",
  title: translate("app_short_more"),
  icon: resolveResourcePath("hm_more.svg"),
  tag: "goto_More",
});

/** The code that a tap needs, fetched with the first one. */
const loadOpener = loadOnce(() => import("./open_shortcut"));

const openShortcut = async (shortcut: QuickMenuShortcut) => (await loadOpener()).openShortcut(shortcut);

/** The shortcuts on the home page. They are part of its first picture, so they need nothing but what the phone has. */
export const QuickMenu = observer(function QuickMenu() {
  const isKnown = Object.keys(accessControl()).length > 0;
  const [wasWaiting] = useState(!isKnown);
  const modules = homeMenuModules();
  if (isKnown && !modules.length) return null;
  const shortcuts = modules.find(({ key }) => key === "quick")?.modules ?? [];
  return (
    <div className={styles.section}>
      {wasWaiting && (
        <div className={styles.waiting} data-gone={isKnown}>
          {[1, 2, 3, 4].map((place) => (
            <ShimmerBox key={place} width={50} height={50} shape="circle" />
          ))}
        </div>
      )}
      {isKnown && (
        <div className={wasWaiting ? styles.arriving : undefined}>
          <ShortcutGrid
            items={[...shortcuts, moreShortcut()]}
            labelStyle={{ type: "captSmall", color: "primary2.base" }}
            fallbackPicture={<AppImage source={resolveResourcePath("placeholder_img.webp")} />}
            firstTileAnchor="quick_menu"
            onItemTap={openShortcut}
          />
        </div>
      )}
    </div>
  );
});
