import { readAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { enqueueDownload, findDownloadFolder } from "#/platform/web_view_downloads";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { decodeSegment, safeFileName } from "#/web/documents/file_names";

/** Has the phone download a file in the background. Its notification tells how that goes. */
export async function downloadInBackground(address: string): Promise<void> {
  const folder = await findFolder();
  showToaster({ message: translate("download_manager_download_start"), type: ToastType.neutral });
  try {
    await enqueueDownload({
      url: address,
      saved_dir: folder,
      file_name: downloadNameOf(address),
      headers: "{}",
      show_notification: true,
      open_file_from_notification: true,
      requires_storage_not_low: true,
      save_in_public_storage: true,
      timeout: 15_000,
      allow_cellular: true,
    });
  } catch (error) {
    logDebug(`WebVewPage Cannot download ${cleanAddress(address)} to ${folder}`, error);
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
}

async function findFolder(): Promise<string> {
  try {
    return await findDownloadFolder();
  } catch (error) {
    logDebug("WebVewPage Cannot get download folder path", error);
    return "";
  }
}

/** The last part of the path. */
export function downloadNameOf(address: string): string {
  const last = readAddress(address)?.pathname.split("/").findLast(Boolean) ?? "";
  return safeFileName(decodeSegment(last), "download");
}
