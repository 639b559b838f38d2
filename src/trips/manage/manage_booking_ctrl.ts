import { slugifyAnalyticsName } from "#/analytics/analytics_names";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { ask } from "#/design/base/panels/ask";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import type { WebViewArguments } from "#/web/view/web_view_routes";
import { findManageBooking } from "./find_manage_booking";

const ROUTE = "/manage_booking";

/** Finds out where the airline's web site shows a booking, and goes there. */
export class ManageBookingCtrl extends BaseCtrl {
  readonly title: string;
  readonly #args: ArgumentsOf<"/manage_booking">;

  constructor(args: ArgumentsOf<"/manage_booking">) {
    super();
    this.#args = args;
    this.title = args.title || translate("my_trips_manage_booking_title");
  }

  override onStart(): void {
    void this.#goOn();
  }

  async #goOn(): Promise<void> {
    const { lastName = "", pnrOrEticket = "" } = this.#args;
    try {
      const target = await findManageBooking(
        { lastName: lastName.trim(), reference: pnrOrEticket },
        this.signal,
      );
      this.leadOn(() => this.#open(target), { orLater: true });
    } catch (error) {
      if (this.signal.aborted) return;
      logDebug("startConstructingUrl", error);
      reportFailure(error);
      this.leadOn(() => this.#askToTryAgain(error), { orLater: true });
    }
  }

  async #askToTryAgain(failure: unknown): Promise<void> {
    const triesAgain = await ask({
      message: describeFailure(failure).line,
      yes: translate("alert_try_again"),
      no: translate("alert_close_label"),
      mustBeAnswered: true,
    });
    if (triesAgain) await this.#goOn();
    else this.closePage();
  }

  /**
   * Puts the web view in the place of this page. Both look the same until the booking is there. Whoever has opened this one
   * doesn't wait for the web view.
   */
  async #open(target: WebViewArguments): Promise<void> {
    const args = {
      title: this.title,
      enableCalendar: false,
      siteSection: this.#args.siteSection ?? "zq:app",
      forceEnableIosLinkBridge: true,
      "aep-content": slugifyAnalyticsName(ROUTE),
      ...target,
    };
    await appNavigator.replace("/webview", args, { transition: "none" });
    latestTripsChange.set(new TripsChange(ROUTE));
  }
}
