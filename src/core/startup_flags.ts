import * as v from "valibot";
import { localEntry } from "./store/local_entry";

/** What links have to know that come from outside while the app is starting. */
export const StartupFlags: {
  /** Whether the app has found its first real page. */
  launched: boolean;
  /** The latest link that came before. The main navigation opens it. */
  pendingAppLink: string | undefined;
} = { launched: false, pendingAppLink: undefined };

/** Stored when people have chosen language and country for the first time. */
export const firstLaunchDone = localEntry("phone", "first_launch", v.boolean());
