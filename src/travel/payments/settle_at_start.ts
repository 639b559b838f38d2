import { hasLocalKey } from "#/core/store/local_settings";
import { onSignedIn } from "#/member/session/session_events";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/**
 * A step of the start for payments that the phone keeps under this name: runs `settle` as soon as the airline can be asked
 * about them, also when session or app ended before it had the money. Only few people have any, and the others load nothing for
 * it.
 */
export function settleStep(name: string, settle: () => Promise<unknown>): StartStep {
  const settleKept = async () => {
    if (hasLocalKey(name)) await settle();
  };
  return {
    name,
    after: "",
    firstPageWaits: false,
    run: () => {
      onSignedIn(settleKept);
      onNetworkChange((isUp) => isUp && settleKept());
      // Nobody hears of a network that has come and gone meanwhile.
      onForegroundChange((inForeground) => inForeground && settleKept());
      afterFirstPage(settleKept);
    },
  };
}
