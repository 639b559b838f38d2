/** What this installation says of itself. The start-up fills it in before the first request. */
export interface AppInfoValues {
  appName: string;
  version: string;
  buildNumber: string;
  /** A random id, made at the first start and kept. Support finds people's requests and reports by it. */
  installationId: string;
  platformText: string;
}

export const AppInfo: AppInfoValues = {
  appName: "",
  version: "",
  buildNumber: "",
  installationId: "",
  platformText: "Huawei",
};
