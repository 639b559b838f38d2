import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { useUnsaved } from "#/design/forms/unsaved";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { AppWebView } from "./app_web_view";
import { WebViewBar } from "./web_view_bar";
import { WebViewCtrl } from "./web_view_ctrl";
import { WebViewError } from "./web_view_error";
import { WebViewLoading } from "./web_view_loading";
import styles from "./web_view_page.module.css";
import { canOpenService, serviceOf } from "./web_view_scripts";

export const provide: Provide<"/webview"> = (scope, args) => {
  const service = serviceOf(args.bridgeScripts);
  if (service && !canOpenService(args.url ?? ""))
    throw new Error(`No ${service} on a site that isn't listed`);
  scope.provide(WebViewCtrl, () => new WebViewCtrl(args));
};

/** A page of the web inside of the app. */
export default observer(function WebViewPage() {
  const page = useCtrl(WebViewCtrl);
  const { title = page.args.url } = page.args;
  // The bar and the way back ask by themselves. This is for links that lead elsewhere.
  useUnsaved(() => page.hasEntries);
  return (
    <AppPage bar={<WebViewBar />} selfScrolling>
      <section className={styles.content} aria-label={ownText`back from ${title ?? ""}`}>
        <AppWebView
          view={page.view}
          label={page.barTitle}
          loadingView={<WebViewLoading isBookingFlow={page.isBookingFlow} />}
          refreshIndicator={<AnimationView name="loading_app_bg.json" height={40} />}
          keepsLoading={page.isBridgeLoading}
        />
        {page.hasErrorOverlay && <WebViewError />}
      </section>
    </AppPage>
  );
});
