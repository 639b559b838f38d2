import { port } from "./port";

export type DevicePermission = "camera" | "microphone" | "calendar";

interface DevicePermissions {
  request(options: { permission: DevicePermission }): Promise<{ granted: boolean }>;
}

/** What people allow. A browser asks them by itself, when a page really uses the device; tests answer for them here. */
export const browserPermissions = new Set<DevicePermission>();

const devicePermissions = port<DevicePermissions>("DevicePermissions", () => ({
  request: async ({ permission }) => ({ granted: browserPermissions.has(permission) }),
}));

/** Asks people, unless they have answered for good. */
export const requestPermission = async (permission: DevicePermission): Promise<boolean> =>
  (await devicePermissions.request({ permission })).granted;
