import { observable } from "mobx";
import { trackButtonTap, trackError } from "#/analytics/tracking";
import { updateConfig } from "#/core/config/config_updater";
import { describeFailure } from "#/core/http/describe_failure";
import { firstLaunchDone, StartupFlags } from "#/core/startup_flags";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";

/** How long the page stays after an update, in milliseconds, so that a quick one doesn't flash by. */
const SHOWN_AFTER_UPDATE = 500;

/** Loads the configuration anew and leads on, or says why that failed. */
export class UpdaterCtrl extends BaseCtrl {
  @observable accessor isLoading = false;
  @observable accessor errorText = "";
  readonly #nextRoute: RouteName | undefined;

  constructor(nextRoute?: RouteName) {
    super();
    this.#nextRoute = nextRoute;
  }

  override onStart(): void {
    void this.runStartupUpdate();
  }

  retry(): Promise<void> {
    trackButtonTap("Try Again", "/updater");
    return this.runStartupUpdate();
  }

  async runStartupUpdate(): Promise<void> {
    if (this.isLoading) return;
    this.errorText = "";
    this.isLoading = true;
    try {
      let heldAt: number | undefined;
      const onHeld = () => {
        heldAt = performance.now();
        appNavigator.fetchAhead(this.#routeAhead);
      };
      await updateConfig({ isStrict: true, onHeld });
      const passed = heldAt === undefined ? 0 : performance.now() - heldAt;
      this.after(SHOWN_AFTER_UPDATE - passed, () =>
        this.leadOn(() => this.routeAfterPreLaunch(), { orLater: true }),
      );
    } catch (error) {
      this.isLoading = false;
      this.showPreLaunchError(error);
    }
  }

  routeAfterPreLaunch(): void {
    this.isLoading = false;
    // The side menu lies below and waits for the answer.
    if (this.#nextRoute === "/menu") {
      this.closePage("reload");
      return;
    }
    if (firstLaunchDone.isStored()) StartupFlags.launched = true;
    void appNavigator.replace(this.#routeAhead);
  }

  get #routeAhead(): RouteName {
    return this.#nextRoute ?? (firstLaunchDone.isStored() ? "/home" : "/first_launch");
  }

  showPreLaunchError(error: unknown): void {
    this.errorText ||= describeFailure(error, { inOwnWords: true }).title;
    trackError("/updater", this.errorText, "UI Error");
  }
}
