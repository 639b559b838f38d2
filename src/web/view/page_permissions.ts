import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { errorText } from "#/core/report/report_cleaner";
import { type DevicePermission, requestPermission } from "#/platform/device_permissions";

/** Asks for one permission. A question that fails counts as a no. */
async function singlePermissionHandling(permission: DevicePermission): Promise<boolean> {
  try {
    return await requestPermission(permission);
  } catch (error) {
    reportErrorWithApiHeaders(
      new Error(
        `[permission_handler] singlePermissionHandling() -> permission.request() error ${errorText(error)}`,
      ),
    );
    return false;
  }
}

const devices: Readonly<Record<string, DevicePermission>> = {
  "android.webkit.resource.VIDEO_CAPTURE": "camera",
  "android.webkit.resource.AUDIO_CAPTURE": "microphone",
};

/** Asks people for what a page wants, one after the other, and answers with what they have allowed. */
export async function allowedResources(wanted: readonly string[]): Promise<readonly string[]> {
  const allowed: string[] = [];
  for (const resource of wanted) {
    const device = devices[resource];
    if (device && (await singlePermissionHandling(device))) allowed.push(resource);
  }
  return allowed;
}
