import { readPackageInfo } from "#/platform/phone_app";
import { AppInfo } from "./app_info";
import { readLocalString, writeLocalString } from "./store/local_settings";

/** Fills in what the app says of itself. The installation id is made at the first start. */
export async function loadPackageInfoAndInstallId(): Promise<void> {
  const { name, version, build } = await readPackageInfo();
  AppInfo.appName = name;
  AppInfo.version = version;
  AppInfo.buildNumber = build;
  AppInfo.installationId = readLocalString("app_uuid") ?? (await makeInstallationId());
}

async function makeInstallationId(): Promise<string> {
  const id = crypto.randomUUID();
  await writeLocalString("app_uuid", id);
  return id;
}
