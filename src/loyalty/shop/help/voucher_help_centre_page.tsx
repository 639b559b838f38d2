import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { AppWebView } from "#/web/view/app_web_view";
import webViewTexts from "#/web/view/web_view_built_in_texts";
import { VoucherHelpCentreCtrl } from "./voucher_help_centre_ctrl";
import styles from "./voucher_help_centre_page.module.css";

addBuiltInTexts(webViewTexts);

export const provide: Provide<"/zq_voucher_help_centre_page"> = (scope) =>
  scope.provide(VoucherHelpCentreCtrl, () => new VoucherHelpCentreCtrl());

/** Questions and terms of the shop. */
export default observer(function VoucherHelpCentrePage() {
  const { tabs } = useCtrl(VoucherHelpCentreCtrl);
  const [selected, setSelected] = useState(0);
  const [seen, setSeen] = useState([0]);
  const select = (tab: number) => {
    setSelected(tab);
    if (!seen.includes(tab)) setSeen([...seen, tab]);
  };
  const title = translate("zq_voucher_revamp_help_centre_title");
  return (
    <AppPage title={title} selfScrolling>
      <div className={styles.page}>
        <AppTabs selected={selected} onSelect={select}>
          <AppTabBar label={title} padding="0 23px" tabs={tabs.map((tab) => translate(tab.title))} />
          {tabs.map((tab, place) => (
            <AppTabPanel key={tab.title} tab={place} keepMounted className={styles.tab}>
              {seen.includes(place) && (
                <AppWebView
                  view={tab.view}
                  label={translate(tab.title)}
                  loadingView={<LoadingAnimationView />}
                />
              )}
              {tab.view.hasFailed && (
                <div className={styles.error}>
                  <ErrorStateView
                    image={buildPngAssetImage("no-internet", 120)}
                    title={translate("webview_unreachable_title")}
                    message={translate("webview_unreachable_desc")}
                    buttonLabel={translate("alert_try_again")}
                    onRetry={() => tab.view.reload()}
                  />
                </div>
              )}
            </AppTabPanel>
          ))}
        </AppTabs>
      </div>
    </AppPage>
  );
});
