import * as v from "valibot";
import { localEntry } from "#/core/store/local_entry";

const flag = (key: string) => localEntry("phone", key, v.boolean());

/** The permissions that people have refused on their way through the menu. The app doesn't ask for these by itself then. */
export const refusedInMenu = {
  location: flag("location_permission_disabled_from_side_menu"),
  notification: flag("notification_permission_disabled_from_side_menu"),
};
