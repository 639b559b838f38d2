import type { UpdatePromptRequest } from "#/core/config/store_update";
import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import { firstLaunchDone } from "#/core/startup_flags";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { loadOnce } from "#/toolkit/load_once";
import { appNavigator } from "#/toolkit/navigator";
import { whenQuiet } from "#/toolkit/quiet_work";
import { homeInFront } from "./navigation_in_front";

/** Keeps the app up to date while people use it. */
export class AppUpkeepCtrl extends BaseCtrl {
  /** The request to update, while it is shown. */
  updatePrompt: UpdatePromptRequest | undefined;

  override onReady(): void {
    whenQuiet(() => void this.rerunConfigUpdate());
    this.own(onForegroundChange((inForeground) => inForeground && void refreshOnReturn()));
  }

  /** Renews the configuration behind the pages. What fails keeps its old copy. */
  async rerunConfigUpdate(): Promise<void> {
    if (!firstLaunchDone.isStored()) return;
    const { updateConfig, checkStoreUpdate } = await loadUpkeep();
    try {
      await updateConfig({ isStrict: false });
    } catch {
      // The failure has been reported, and people go on with what they have.
      return;
    }
    const request = await checkStoreUpdate();
    if (request && !this.signal.aborted) await this.showUpdatePrompt(request);
  }

  async showUpdatePrompt(request: UpdatePromptRequest): Promise<void> {
    const { showUpdatePrompt } = await import("./update/update_prompt");
    const { recordFlexiUpdatePostponed } = await loadUpkeep();
    this.updatePrompt = request;
    // Links, shortcuts and check-in close whatever lies over the page. Then the request comes back.
    const isOurs = () => homeInFront()?.scope.find(AppUpkeepCtrl) === this;
    let isAnswered = false;
    while (!isAnswered && isOurs()) isAnswered = await showUpdatePrompt(request, recordFlexiUpdatePostponed);
    this.updatePrompt = undefined;
  }
}

/** The code of the upkeep, without which the first page stands. */
const loadUpkeep = loadOnce(() => import("./update/app_upkeep"));

/** Brings the app up to date when people return, once for all "/home" pages on the stack. */
const refreshOnReturn = shareRun(async () => {
  if (appNavigator.currentRouteName !== "/home") return;
  const { reloadMainConfig, loadSslCerts } = await loadUpkeep();
  try {
    await reloadMainConfig();
    await loadSslCerts();
  } catch (error) {
    logDebug("The configuration isn't refreshed", error);
  }
});
