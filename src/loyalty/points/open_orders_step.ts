import { memberTokens } from "#/core/http/member_tokens";
import { onSignedIn } from "#/member/session/session_events";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

const tell = async () => memberTokens.auth && (await import("./calls/open_orders")).tellOpenOutcomes();

/** Whoever has paid for points gets them, also when the session or the app ended before the airline had heard of it. */
export default {
  name: "open_point_orders",
  after: "",
  firstPageWaits: false,
  run: () => {
    onSignedIn(tell);
    onNetworkChange((isUp) => isUp && tell());
    // Nobody hears of a network that has come and gone meanwhile.
    onForegroundChange((inForeground) => inForeground && tell());
    afterFirstPage(tell);
  },
} satisfies StartStep;
