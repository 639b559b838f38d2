export { loadSslCerts } from "#/core/config/certificates";
export { reloadMainConfig, updateConfig } from "#/core/config/config_updater";
export { recordFlexiUpdatePostponed } from "#/core/config/flexi_update";
export { checkStoreUpdate } from "#/core/config/store_update";
