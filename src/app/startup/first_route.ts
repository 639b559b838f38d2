import { hasLocalKey } from "#/core/store/local_settings";

/** Where a start leads that wasn't sent elsewhere. The first launch begins with the configuration. */
export const firstRoute = (): "/home" | "/updater" => (hasLocalKey("first_launch") ? "/home" : "/updater");
