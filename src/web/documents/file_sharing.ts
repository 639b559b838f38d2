import { logDebug } from "#/core/report/app_log";
import { downloadFile } from "#/platform/file_download";
import { shareFile } from "#/platform/file_share";
import { safeFileName } from "./file_names";

let isDownloading = false;

/**
 * Downloads a file and opens the share sheet with it. Answers whether that worked, and never rejects. There is one
 * download at a time: another one meanwhile fails at once.
 */
export async function downloadAndShareFile(
  fileName: string,
  address: string,
  headers?: Readonly<Record<string, string>>,
): Promise<boolean> {
  logDebug("File is downloading...");
  const name = safeFileName(fileName);
  const file = await downloadFileForSharing(name, address, headers);
  const isShared = file !== undefined && (await shareFileAtPath(file, name));
  if (!isShared) logDebug("Failed to download or share the file.");
  return isShared;
}

async function downloadFileForSharing(
  name: string,
  address: string,
  headers?: Readonly<Record<string, string>>,
): Promise<string | undefined> {
  if (isDownloading) return undefined;
  isDownloading = true;
  try {
    return await downloadFile(name, address, { headers });
  } catch (error) {
    logDebug("Error downloading file:", error);
    return undefined;
  } finally {
    isDownloading = false;
  }
}

/** Opens the share sheet with a file that is there already. Answers whether that worked. */
export async function shareFileAtPath(path: string, name: string): Promise<boolean> {
  try {
    await shareFile(path, name);
    return true;
  } catch (error) {
    logDebug("Error sharing file:", error);
    return false;
  }
}
