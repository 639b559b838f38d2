import { logDebug } from "#/core/report/app_log";
import type { HeaderMap } from "#/platform/web_view_contract";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { type Bridge, type BridgeResult, withText } from "#/web/view/bridge/bridge";
import { targetBlankLinks } from "#/web/view/navigation_filter";
import { askForRating } from "./ask_for_rating";
import { headerDataHandler } from "./header_config";

const messageOf = ({ message }: BridgeResult) =>
  message === undefined || message === null ? undefined : String(message);

const showMessage = (result: BridgeResult) =>
  showToaster({ message: messageOf(result), type: ToastType.neutral });

/** What hosted pages may do with the page that shows them. */
export default {
  handlers: [
    headerDataHandler(false),
    { name: "closeWebview", callers: "listed", delay: 0, handle: () => ({ status: "close" }) },
    {
      name: "targetBlankLinks",
      callers: "listed",
      delay: 0,
      handle: (args) => {
        targetBlankLinks.write(args);
        return null;
      },
    },
    {
      name: "openTravelPassFlow",
      callers: "listed",
      delay: 0,
      handle: withText((url) => {
        logDebug("openTravelPassFlow");
        return { status: "redirect-get", url, headers: { CHANNEL: "RODEV" } };
      }),
    },
  ],
  actions: {
    ui: ({ title }, page) => {
      if (title !== undefined && title !== null) page.title = String(title);
    },
    close: (_, page) => page.finish(page.args.accepts === "close" || undefined),
    reset: (_, page) => page.resetWebViewPage(),
    reload: (_, page) => page.reload(),
    "redirect-get": ({ url, headers }, page) =>
      page.openAddress(String(url ?? ""), headers as HeaderMap | undefined),
    toast: (result) => {
      showMessage(result);
      if (result.ask_for_app_rating === true) askForRating();
    },
    "close-toast": (result, page) => {
      showMessage(result);
      page.finish();
    },
    error: (result, page) => page.errors.showBridgeErrorDialog(messageOf(result)),
    retry: (result, page) => page.errors.showBridgeRetryDialog(messageOf(result)),
    "retry-reset": (result, page) => page.errors.showBridgeRetryResetDialog(messageOf(result)),
  },
} satisfies Bridge;
