import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./one_result_built_in_texts";

addBuiltInTexts(texts);

/** How many vouchers there are, by the text of the airline for several: "10 results". */
export const resultsText = (key: string, count: number): string =>
  count === 1 ? translate("voucher_one_result") : translate(key, { total: String(count) });
