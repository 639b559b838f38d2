import { trackError } from "#/analytics/tracking";
import { ask } from "#/design/base/panels/ask";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

/** How long people aren't told yet, in milliseconds: a page often goes on by itself right after it has told of an error. */
const DELAY = 1000;

interface Page {
  /** Runs something later, if the page is still there. */
  later(milliseconds: number, run: () => void): void;
  /** Loads what the web view shows anew, past its cache. */
  reloadFresh(): Promise<void>;
}

interface Question {
  readonly yes?: string;
  readonly no: string;
  readonly reloadsAlways?: boolean;
  readonly tryAgain?: (() => Promise<void>) | undefined;
}

/** What people see when a hosted page tells of an error. */
export class BridgeErrors {
  readonly #page: Page;
  #isPending = false;

  constructor(page: Page) {
    this.#page = page;
  }

  showBridgeErrorDialog(message?: string): void {
    this.#show(message, { no: translate("alert_close_label") });
  }

  /** Offers to load the page again, or to do `tryAgain` in its place. One such question at a time. */
  showBridgeRetryDialog(message?: string, tryAgain?: () => Promise<void>): void {
    if (this.#isPending) return;
    this.#show(message, { yes: translate("alert_try_again"), no: translate("alert_close_label"), tryAgain });
  }

  /** Tells people that the page can't go on as it is: whatever they answer, it is loaded again. */
  showBridgeRetryResetDialog(message?: string): void {
    if (this.#isPending) return;
    const buttons = { yes: translate("alert_try_again"), no: translate("alert_negative") };
    this.#show(message, { ...buttons, reloadsAlways: true });
  }

  #show(
    message: string | undefined,
    { reloadsAlways = false, tryAgain = () => this.#page.reloadFresh(), ...buttons }: Question,
  ): void {
    this.#isPending = true;
    trackError(appNavigator.currentRouteName, "message", "UI Error");
    this.#page.later(DELAY, async () => {
      const triesAgain = await ask({ message: message || translate("error_general"), ...buttons });
      this.#isPending = false;
      if (triesAgain || reloadsAlways) await tryAgain();
    });
  }
}
