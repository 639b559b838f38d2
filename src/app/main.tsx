import "#/platform/older_web_views";
import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { RootApp } from "#/app/root/root_app";
import { firstRoutes, loadAllRoutes } from "#/app/routes/routes_of_start";
import { endLaunchWithFirstPage } from "#/app/startup/launch_end";
import { startUp } from "#/app/startup/start_up";
import { handleUiFrameworkError } from "#/core/report/crash_hooks";
import { isProduction } from "#/platform/environment";
import "#/platform/start_address";
import { onBackKey } from "#/platform/phone_app";
import { afterFirstPage } from "#/toolkit/first_page";
import { appNavigator } from "#/toolkit/navigator";

if (import.meta.hot) {
  // Development only: a page that changes is drawn anew in its place, although its module isn't all views.
  Object.assign(window, { __getReactRefreshIgnoredExports: () => ["provide", "pageObserver"] });
}

/** Development builds open their gallery by "#gallery" behind the address. */
const isGallery = !isProduction && location.hash === "#gallery";

onBackKey(() => appNavigator.back());
endLaunchWithFirstPage();
afterFirstPage(() => appNavigator.loadRoutes());
startUp().then(
  () => appNavigator.start(firstRoutes, isGallery ? "/gallery" : "/pre_launch", loadAllRoutes),
  (error) => {
    reportError(error);
    appNavigator.cannotStart = true;
  },
);

const root = createRoot(document.getElementById("app") as HTMLElement, {
  onCaughtError: (error, { componentStack }) => handleUiFrameworkError(error, componentStack),
  onUncaughtError: (error, { componentStack }) => handleUiFrameworkError(error, componentStack),
});
root.render(
  <StrictMode>
    <RootApp />
  </StrictMode>,
);
