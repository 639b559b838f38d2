import { aboveLoading } from "#/design/base/panels/above_loading";
import { ask } from "#/design/base/panels/ask";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./unnoted_payment_built_in_texts";

addBuiltInTexts(texts);

let isKnown = false;

/**
 * Tells people that the phone can't even note what they are about to pay, mostly because it is full: should the app end on the
 * payment page, the next run won't know of it. They read so once before that page opens. Answers whether they go on.
 */
export async function paysUnnoted(): Promise<boolean> {
  isKnown ||=
    (await aboveLoading(
      ask({
        title: translate("payment_unnoted"),
        message: translate("payment_unnoted_desc"),
        yes: translate("payment_unnoted_yes"),
        no: translate("alert_close_label"),
      }),
    )) === true;
  return isKnown;
}
