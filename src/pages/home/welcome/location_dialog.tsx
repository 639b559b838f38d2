import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { AppImage } from "#/design/base/pictures/app_image";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";

/** Answers nothing when people only close it. */
export const showLocationPermissionDialog = (
  title: string,
  description: string,
  picture: string,
): Promise<boolean | undefined> =>
  showDialog<boolean>((close) => (
    <AppDialog
      icon={<AppImage source={picture} width={100} height={100} />}
      title={title}
      message={description}
      secondaryButton={
        <AppSecondaryButton
          label={translate("location_permission_dialog_not_now_btn")}
          padding="15px"
          onPress={() => close(false)}
        />
      }
      primaryButton={
        <AppButton
          label={translate("location_permission_dialog_okay_btn")}
          padding="15px"
          onPress={() => close(true)}
        />
      }
    />
  ));
