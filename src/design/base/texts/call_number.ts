import { logDebug } from "#/core/report/app_log";
import { launchUrl } from "#/platform/outside_browser";
import { showToaster } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./call_built_in_texts";

addBuiltInTexts(texts);

/**
 * Opens the telephone with an address such as "tel:+44201234567". On a tablet that has none, people read so, with the number as they
 * know it.
 */
export async function callNumber(
  address: string,
  number = address.replace(/^tel:(\/\/)?/i, ""),
): Promise<void> {
  try {
    if (await launchUrl(address)) return;
  } catch (error) {
    logDebug("The phone can't dial", error);
  }
  const whole = number.replaceAll(" ", "\u00a0");
  showToaster({ message: translate("call_no_telephone", { number: whole }), type: "error" });
}
