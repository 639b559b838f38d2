import { settings } from "#/core/settings";
import { AppConfigProvider } from "./app_config_provider";
import { loadSslCerts } from "./certificates";
import { isFlexiUpdateDue } from "./flexi_update";
import { isForcedUpgradeVersion } from "./main_config_rules";
import { versionConditionsApply } from "./version_conditions";

/** A request to people to update the app. */
export interface UpdatePromptRequest {
  readonly storeLink: string;
  /** Whether people can update later. */
  readonly isFlexible: boolean;
}

/** Asks the store whether people have to be asked to update now. Nobody is, unless the settings have the app store checked. */
export async function checkStoreUpdate(): Promise<UpdatePromptRequest | undefined> {
  const config = AppConfigProvider.currentMainConfig;
  if (!config || !settings.checksStoreUpdate) return undefined;
  const storeLink = config.appStoresLink?.huaweiGallery;
  if (isForcedUpgradeVersion()) return storeLink ? { storeLink, isFlexible: false } : undefined;
  if (versionConditionsApply(config.flexiUpgrade?.conditions) && isFlexiUpdateDue()) {
    return storeLink ? { storeLink, isFlexible: true } : undefined;
  }
  if (versionConditionsApply(config.sslPinningEnable?.conditions)) await loadSslCerts();
  return undefined;
}
