import * as v from "valibot";
import { optional, optionalFlag, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { type JsBridgeHandler, withJson } from "#/web/view/bridge/bridge";

/** How a page wants the bar above it. Only the title is used. */
const WebHeaderConfig = v.object({
  title: optionalText,
  id: optionalText,
  hamburgerForApp: optionalFlag,
  backButtonForApp: optionalFlag,
  cancelButtonForApp: optionalFlag,
  popupForApp: optionalFlag,
});

const Message = v.object({ pageData: optional(v.object({ header: optional(WebHeaderConfig) })) });

/** Takes a page's title. While this is off, pages keep the title that their opener gave them. */
export function headerDataHandler(isEnabled: boolean): JsBridgeHandler {
  const name = "sendRefxHeaderData";
  const read = withJson((message) => {
    const title = v.parse(Message, message).pageData?.header?.title;
    return title === undefined ? {} : { status: "ui", title };
  });
  const refuse = () => {
    logDebug(`${name} disabled by app`);
    return { status: "ignore", message: "disabled by app" };
  };
  return { name, callers: "listed", delay: 0, handle: isEnabled ? read : refuse };
}
