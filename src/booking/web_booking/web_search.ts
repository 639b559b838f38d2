import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { type PortalSearchForm, portalBookingOfForm } from "./portal_bookings";
import { openPortalWebView } from "./portal_page";
import { requestPortalRedirect } from "./portal_redirect";

/** Searches in the airline's web booking, inside the app. A failure is told in a toast, over the form as it was. */
export async function openLegacyWebSearch(form: PortalSearchForm, signal?: AbortSignal): Promise<void> {
  try {
    const page = await requestPortalRedirect(portalBookingOfForm(form), signal);
    logDebug(`Search flight request ${cleanAddress(page.url)}`);
    openPortalWebView(page);
  } catch (error) {
    if (isAborted(error)) return;
    reportFailure(error);
    showToaster({ message: describeFailure(error).line, type: ToastType.error });
  }
}
