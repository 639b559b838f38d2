import { copyText } from "#/platform/clipboard";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./copy_built_in_texts";

addBuiltInTexts(texts);

/** Copies a code. `name` is what people read that they have copied. */
export async function copyCode(text: string, name: string): Promise<void> {
  try {
    await copyText(text);
    showToaster({ message: translate("voucher_code_copied", { text: name }), type: ToastType.neutral });
  } catch {
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
}
