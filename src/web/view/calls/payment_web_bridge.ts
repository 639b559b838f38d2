import { type Bridge, withText } from "#/web/view/bridge/bridge";
import { readPaymentBridgeMessage } from "./payment_messages";
import { buildPaymentResult } from "./payment_result";

export default {
  handlers: [
    { name: "fromPaymentSDK", callers: "payment", delay: 0, handle: withText(readPaymentBridgeMessage) },
  ],
  actions: {
    "payment-sdk": (result, page) => {
      // The payment page has something to say now, and closes by itself.
      if (result.countdown_finished && page.args.isBookingFlow) page.lock();
      else page.finish(buildPaymentResult(result));
    },
  },
} satisfies Bridge;
