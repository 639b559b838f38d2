import * as v from "valibot";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { globalActions } from "#/core/global_actions";
import { localEntry } from "#/core/store/local_entry";
import { ask } from "#/design/base/panels/ask";
import { AppImage } from "#/design/base/pictures/app_image";
import { refusedInMenu } from "#/pages/menu/side/refused_permissions";
import { hasPermission, requestPermission } from "#/platform/device_permissions";
import { findText, translate } from "#/toolkit/translations";

/** A question that people are asked once on each phone, also when they only close it. */
interface Question {
  readonly title: string;
  readonly description: string;
  readonly picture: string;
  readonly wasAsked: ReturnType<typeof flag>;
}

const flag = (key: string) => localEntry("phone", key, v.boolean());

const whileInUse: Question = {
  title: "location_permission_forground_dialog_title",
  description: "location_permission_forground_dialog_desc",
  picture: "location_permission_dialog_forground.svg",
  wasAsked: flag("forground_location_permission_popup"),
};

const always: Question = {
  title: "location_permission_dialog_title",
  description: "location_permission_dialog_desc",
  picture: "location_permission_dialog_image.png",
  wasAsked: flag("location_permission_popup"),
};

/** Tells people why the app wants to know where they are, before the phone itself asks them. */
export async function askForLocation(untilFree: () => Promise<void>): Promise<void> {
  if (refusedInMenu.location.read()) return;
  const askOnce = async ({ title, description, picture, wasAsked }: Question) => {
    await untilFree();
    const isAccepted = await showLocationPermissionDialog(title, description, picture);
    await wasAsked.write(true);
    return isAccepted;
  };
  if (isOpen(whileInUse)) {
    if (!(await askOnce(whileInUse))) return;
    await requestPermission("location");
  }
  if (!isOpen(always) || !(await hasPermission("location")) || !(await askOnce(always))) return;
  if (await requestPermission("background_location")) await globalActions["geofences:start"]?.();
}

/** Asks whether the app may know where people are. Answers nothing when they only close the question. */
export const showLocationPermissionDialog = (
  title: string,
  description: string,
  picture: string,
): Promise<boolean | undefined> =>
  ask({
    picture: <AppImage source={resolveResourcePath(picture)} width={100} height={100} />,
    title: translate(title),
    message: translate(description),
    yes: translate("location_permission_dialog_okay_btn"),
    no: translate("location_permission_dialog_not_now_btn"),
  });

const isOpen = ({ description, wasAsked }: Question): boolean =>
  !wasAsked.read() && findText(description) !== undefined;
