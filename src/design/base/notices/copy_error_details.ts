import { copyErrorReport, type ErrorDetails } from "#/core/report/error_report";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./error_details_built_in_texts";

addBuiltInTexts(texts);

/** Copies what support asks for and says so. Answers whether it worked. */
export async function copyErrorDetails(details: ErrorDetails): Promise<boolean> {
  try {
    await copyErrorReport(details);
  } catch {
    showToaster({ message: translate("error_details_not_copied"), type: ToastType.error });
    return false;
  }
  showToaster({ message: translate("copied_desc"), type: ToastType.neutral });
  return true;
}
