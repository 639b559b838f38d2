import { updateConfig } from "../../core/config/config_updater";
import { recordFlexiUpdatePostponed } from "../../core/config/flexi_update";
import { checkStoreUpdate } from "../../core/config/store_update";
import { hasLocalKey } from "../../core/store/local_settings";
import { BaseCtrl } from "../../toolkit/base_ctrl";
import { showUpdatePrompt } from "./update_prompt";

export class HomeCtrl extends BaseCtrl {
  override onReady(): void {
    void this.rerunConfigUpdate();
  }

  /** Renews the configuration while people use the app. What fails keeps its old copy. */
  async rerunConfigUpdate(): Promise<void> {
    if (!hasLocalKey("first_launch")) return;
    try {
      await updateConfig({ isStrict: false });
    } catch {
      // It has been reported, and people go on with what they have.
      return;
    }
    const request = await checkStoreUpdate();
    if (request) await showUpdatePrompt(request, recordFlexiUpdatePostponed);
  }
}
