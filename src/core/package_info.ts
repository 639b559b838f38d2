import * as v from "valibot";
import { readPackageInfo } from "#/platform/phone_app";
import { AppInfo } from "./app_info";
import { localEntry } from "./store/local_entry";

const installationId = localEntry("phone", "app_uuid", v.string());

/** Fills in what the app says of itself. The installation id is made at the first start. */
export async function loadPackageInfoAndInstallId(): Promise<void> {
  const { name, version, build } = await readPackageInfo();
  AppInfo.appName = name;
  AppInfo.version = version;
  AppInfo.buildNumber = build;
  AppInfo.installationId = installationId.read() ?? (await makeInstallationId());
}

async function makeInstallationId(): Promise<string> {
  const id = crypto.randomUUID();
  await installationId.write(id);
  return id;
}
