import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

/** `name` is what people read that they have copied. */
export async function copyCode(text: string, name: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text);
    showToaster({ message: translate("voucher_code_copied", { text: name }), type: ToastType.neutral });
  } catch {
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
}
