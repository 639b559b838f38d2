import { port } from "./port";

/** What people can allow. "location" holds while the app is in use, "background_location" always. */
export type DevicePermission = "camera" | "microphone" | "location" | "background_location" | "notifications";

interface DevicePermissions {
  check(options: { permission: DevicePermission }): Promise<{ granted: boolean }>;
  request(options: { permission: DevicePermission }): Promise<{ granted: boolean }>;
  openSettings(options: { permission: DevicePermission }): Promise<{ opened: boolean }>;
}

/**
 * What people allow, for tests. A browser asks for the camera and its like by itself, when a page really uses them; for the
 * place it has one permission for the whole site.
 */
export const browserPermissions = new Set<DevicePermission>();

/** Whether the settings can open, for tests. A browser has its own beside the address, where no page can lead. */
export const browserSettings = { canOpen: false };

const isLocation = (permission: DevicePermission) => permission.endsWith("location");

async function maySiteLocate(): Promise<boolean> {
  const { state } = await navigator.permissions.query({ name: "geolocation" });
  return state === "granted";
}

/** Asking where people are is the only way to ask whether one may. Without a limit, some never learn it. */
const askWhereSiteIs = (): Promise<void> =>
  new Promise((answered) => {
    const done = () => answered();
    navigator.geolocation.getCurrentPosition(done, done, { timeout: 1000 });
  });

/** People may leave the browser's question as it is, and so it stays unanswered. */
const askForNotifications = (): Promise<unknown> =>
  Promise.race([globalThis.Notification?.requestPermission(), new Promise((done) => setTimeout(done, 1000))]);

async function mayDo(permission: DevicePermission): Promise<boolean> {
  if (browserPermissions.has(permission)) return true;
  if (permission === "notifications") return globalThis.Notification?.permission === "granted";
  return isLocation(permission) && maySiteLocate();
}

const devicePermissions = port<DevicePermissions>("DevicePermissions", () => ({
  check: async ({ permission }) => ({ granted: await mayDo(permission) }),
  async request({ permission }) {
    if (!browserPermissions.has(permission)) {
      if (isLocation(permission)) await askWhereSiteIs();
      if (permission === "notifications") await askForNotifications();
    }
    return this.check({ permission });
  },
  openSettings: async () => ({ opened: browserSettings.canOpen }),
}));

/** Reads the answer that people have given, without asking. */
export const hasPermission = async (permission: DevicePermission): Promise<boolean> =>
  (await devicePermissions.check({ permission })).granted;

/** Asks people, unless they have answered for good. */
export const requestPermission = async (permission: DevicePermission): Promise<boolean> =>
  (await devicePermissions.request({ permission })).granted;

/**
 * Leads to where people change their answer: the phone's settings. Answers whether these have opened; the app learns of a change
 * when people come back.
 */
export const openPermissionSettings = async (permission: DevicePermission): Promise<boolean> =>
  (await devicePermissions.openSettings({ permission })).opened;
