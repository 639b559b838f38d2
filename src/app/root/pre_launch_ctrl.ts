import { releaseLaunchScreen } from "../../platform/launch_screen";
import { BaseCtrl } from "../../toolkit/base_ctrl";

export class PreLaunchCtrl extends BaseCtrl {
  override onReady(): void {
    void releaseLaunchScreen();
  }
}
