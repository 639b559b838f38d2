import { firstLaunchDone } from "#/core/startup_flags";

/** Where a start leads that wasn't sent elsewhere. The first launch begins with the configuration. */
export const firstRoute = (): "/home" | "/updater" => (firstLaunchDone.isStored() ? "/home" : "/updater");
