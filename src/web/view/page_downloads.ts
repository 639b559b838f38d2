import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { ask } from "#/design/base/panels/ask";
import { enqueueDownload, findDownloadFolder } from "#/platform/web_view_downloads";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { decodeSegment, safeFileName } from "#/web/documents/file_names";
import { isListed } from "./bridge/who_may_call";
import { siteName } from "./site_name";
import { originOf } from "./web_headers";

/** A file that a hosted page offers. */
export interface PageFile {
  readonly address: URL;
  readonly suggestedName: string;
  /** The page's own address. */
  readonly page: string;
  /** Saves what the page has made itself, which nobody else can read. */
  readonly saveMade: (name: string) => Promise<void>;
}

/**
 * Saves a file, unasked only when page and file come from sites that the airline works with. Answers whether people want
 * it.
 */
export async function savePageFile(file: PageFile): Promise<boolean> {
  const { address, suggestedName, page } = file;
  const isOnWeb = /^https?:$/.test(address.protocol);
  const name = isOnWeb ? downloadNameOf(address) : safeFileName(suggestedName, "download");
  const stranger = [page, ...(isOnWeb ? [address.href] : [])].find((place) => !isListed(place));
  if (stranger !== undefined && !(await confirmDownload(stranger, name))) return false;
  try {
    if (isOnWeb) await downloadInBackground(file, name);
    else if (/^(blob|data):$/.test(address.protocol)) await saveMade(file, name);
    else throw new Error("This is no file of a page");
  } catch (error) {
    logDebug(`WebVewPage Cannot download ${isOnWeb ? cleanAddress(address.href) : address.protocol}`, error);
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
  return true;
}

let isAsking = false;

/** Asks whether people want a file: one question at a time, or a page could bury them under many. */
async function confirmDownload(site: string, file: string): Promise<boolean> {
  if (isAsking) return false;
  isAsking = true;
  try {
    const isWanted = await ask({
      title: translate("webview_download_title"),
      message: translate("webview_download_question", { site: siteName(site), file }),
      yes: translate("webview_download_save"),
      no: translate("webview_download_refuse"),
    });
    return isWanted === true;
  } finally {
    isAsking = false;
  }
}

const tellOfStart = () =>
  showToaster({ message: translate("download_manager_download_start"), type: ToastType.neutral });

/** Saves a file that the page has made. It is there at once, and no notification tells of it. */
async function saveMade(file: PageFile, name: string): Promise<void> {
  await file.saveMade(name);
  tellOfStart();
}

/** Hands a file to the phone's downloader, whose notification tells how that goes. */
async function downloadInBackground({ address, page }: PageFile, name: string): Promise<void> {
  const folder = await findFolder();
  tellOfStart();
  await enqueueDownload({
    url: address.href,
    saved_dir: folder,
    file_name: name,
    headers: "{}",
    // Cookies of another site would follow its redirects to anybody.
    with_cookies: originOf(page) === address.origin,
    show_notification: true,
    open_file_from_notification: true,
    requires_storage_not_low: true,
    save_in_public_storage: true,
    timeout: 15_000,
    allow_cellular: true,
  });
}

async function findFolder(): Promise<string> {
  try {
    return await findDownloadFolder();
  } catch (error) {
    logDebug("WebVewPage Cannot get download folder path", error);
    return "";
  }
}

/** The name of a file for the phone: the last part of its path. */
export const downloadNameOf = ({ pathname }: URL): string =>
  safeFileName(decodeSegment(pathname.split("/").findLast(Boolean) ?? ""), "download");
