import * as v from "valibot";
import { localEntry } from "./store/local_entry";

/** What has to be known about links that come from outside while the app is starting. */
export const StartupFlags: {
  /** Whether the app has found its first real page. */
  launched: boolean;
  /** The latest link that came before the first page. The main navigation opens it. */
  pendingAppLink: string | undefined;
} = { launched: false, pendingAppLink: undefined };

/** Whether people have chosen language and country for the first time. */
export const firstLaunchDone = localEntry("phone", "first_launch", v.boolean());
