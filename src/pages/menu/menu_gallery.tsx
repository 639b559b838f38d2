import { observer } from "mobx-react-lite";
import { useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import type { QuickMenuModule, QuickMenuShortcut } from "#/member/features/menu_modules";
import { useEntry } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { AvailableShortcuts } from "./editor/available_shortcuts";
import { QuickMenuCtrl } from "./editor/quick_menu_ctrl";
import { SelectedShortcuts } from "./editor/selected_shortcuts";
import { ShortcutGrid } from "./shortcuts/shortcut_grid";
import { MenuModule } from "./side/menu_module";
import { logoutModule, settingsModule } from "./side/settings_modules";
import { SideMenuCtrl } from "./side/side_menu_ctrl";
import { SocialIconRow } from "./side/social_icon_row";

/** The titles of entries that open pages of the app, as these call themselves. */
const titles: Readonly<Record<string, string>> = {
  check_in: "check_in_title",
  flight_status: "flight_status_title",
  my_travellers: "my_travellers_title_name",
  points_services: "point_services_title",
};

const entry = (id: string, icon: string, path = "/webview"): QuickMenuShortcut => ({
  id,
  title: translate(titles[id] ?? `menu_${id}`),
  icon: resolveResourcePath(`${icon}.svg`),
  navigate: settings.webSite + path,
});

const tiles = () => [
  entry("flight_status", "hm_flight_status"),
  entry("boarding_pass", "hm_boarding_pass"),
  entry("points_services", "hm_points"),
  entry("check_in", "hm_check_in"),
  entry("baggage", "hm_baggage"),
];

/** A group that is always open, and so has no title. */
const opened = (module: QuickMenuModule): QuickMenuModule => ({
  ...module,
  key: `open ${module.key}`,
  title: "",
});

const information = (): QuickMenuModule => ({
  key: "help",
  title: translate("menu_group_help"),
  groupId: "menuGroups",
  modules: [
    entry("conditions", "sm_rules"),
    entry("my_travellers", "sm_people", "/my_travellers"),
    { ...entry("coming_soon", "sm_offers"), navigate: "" },
  ],
});

/** A side menu that asks the phone for nothing: the gallery can be opened before anything has been loaded. */
class SampleMenuCtrl extends SideMenuCtrl {
  override onReady(): void {}
}

/** The shortcuts, where people choose them, and what the side menu is put together from. */
export default observer(function MenuGallery() {
  const { scope } = useEntry();
  const [tapped, setTapped] = useState<string>();
  useState(() => {
    scope.provide(SideMenuCtrl, () => new SampleMenuCtrl());
    scope.provide(QuickMenuCtrl, () => new QuickMenuCtrl());
    const editor = scope.find(QuickMenuCtrl);
    editor.selected.replace(tiles().slice(0, 2));
    editor.placeholderCount = 1;
    editor.available.replace(tiles().slice(2));
  });
  return (
    <>
      <div style={{ inlineSize: "100%" }}>
        <ShortcutGrid
          items={tiles()}
          labelStyle={{ type: "captSmall", color: "primary2.base" }}
          onItemTap={({ title }) => setTapped(title)}
        />
      </div>
      <output>Tapped: {tapped}</output>
      <SelectedShortcuts />
      <AvailableShortcuts />
      <MenuModule module={information()} />
      {[information(), settingsModule(), logoutModule()].map(opened).map((module) => (
        <MenuModule key={module.key} module={module} />
      ))}
      <SocialIconRow module={information()} />
    </>
  );
});
