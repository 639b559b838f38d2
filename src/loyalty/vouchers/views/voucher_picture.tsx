import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppImage } from "#/design/base/pictures/app_image";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";

/** Fills the box it lies in. */
export const VoucherPicture = observer(function VoucherPicture({ url }: { url: string }) {
  return (
    <NetworkPictureView
      url={url}
      fade={false}
      backdropColours={["neutral2.light"]}
      centreView={<AppImage source={resolveResourcePath("placeholder_img.webp")} />}
    />
  );
});
