import { StartupFlags } from "#/core/startup_flags";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { firstRoute } from "./first_route";

/** Leads on at once, behind the launch screen. Only who hasn't been through the first launch waits for anything. */
export class PreLaunchCtrl extends BaseCtrl {
  readonly #nextRoute: RouteName;

  constructor(nextRoute: RouteName = "/home") {
    super();
    this.#nextRoute = nextRoute;
  }

  override onStart(): void {
    this.decideStartRoute();
  }

  decideStartRoute(): void {
    if (firstRoute() === "/updater") return void appNavigator.replace("/updater");
    StartupFlags.launched = true;
    void appNavigator.replace(this.#nextRoute);
  }
}
