import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { AppTabBar, type TabBarStyle } from "./app_tab_bar";
import { AppTabPanel, AppTabs } from "./app_tabs";
import { AppToolbar } from "./app_toolbar";
import styles from "./bars_gallery.module.css";
import { ToolbarBackButton } from "./toolbar_back_button";

const line: TabBarStyle = {
  indicatorColor: "primary1.base",
  selectedLabelColor: "primary1.base",
  unselectedLabelColor: "neutral2.exdark",
  selectedLabelStyle: "b2b",
  unselectedLabelStyle: "b2",
};

/** Page bars and tabs. */
export default observer(function BarsGallery() {
  const short = translate("alert_error_title");
  const long = translate("loading_label");
  const close = <AppSvgIcon name="icon_close" color="neutral1.base" />;
  const back = <ToolbarBackButton title={short} />;
  const share = translate("alert_try_again");
  return (
    <div className={styles.list}>
      <AppToolbar title={short} />
      <AppToolbar title={long} leading={back} />
      <AppToolbar
        title={long}
        titleMaxLines={1}
        leading={back}
        trailing={close}
        trailingLabel={translate("alert_close_label")}
        onTrailingTap={() => appNavigator.back()}
      />
      <AppToolbar title={short} leading={back} wideTrailing trailing={share} onTrailingTap={() => {}} />
      <AppToolbar
        title={short}
        leading={back}
        extraHeight={44}
        bottom={<p className={styles.bottom}>{translate("loading_label")}</p>}
      />
      <Tabs names={[short, translate("alert_close_label"), share]} />
      <Tabs names={["London", "Nice", "Malmö", "Copenhagen", "Reykjavík", "Lisbon", "Athens"]} />
      <Tabs names={["London", "Nice"]} style={{ ...line, underline: true }} scrollable={false} />
      <Tabs names={["London", "Nice", "Malmö"]} style={{ ...line, barIndicator: true }} scrollable={false} />
    </div>
  );
});

const Tabs = observer(function Tabs(tabs: { names: string[]; style?: TabBarStyle; scrollable?: boolean }) {
  const { names, style, scrollable } = tabs;
  const [selected, select] = useState(0);
  return (
    <AppTabs selected={selected} onSelect={select}>
      <AppTabBar tabs={names} style={style} scrollable={scrollable} padding="0 20px" label="Example" />
      {names.map((name, tab) => (
        <AppTabPanel key={name} tab={tab} className={styles.panel}>
          {name}
        </AppTabPanel>
      ))}
    </AppTabs>
  );
});
