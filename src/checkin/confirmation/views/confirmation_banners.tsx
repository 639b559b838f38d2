import { observer } from "mobx-react-lite";
import type { CheckInConfirmationCtrl } from "#/checkin/confirmation/check_in_confirmation_ctrl";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { CaptionedBannerCarousel } from "#/design/cards/carousels/captioned_banner_carousel";

const HEIGHT = 120;
const DOTS = 34;
const WHITE = "neutral1.base";

/** What the airline suggests for the journey. */
export const ConfirmationBanners = observer(function ConfirmationBanners({
  page,
}: {
  page: CheckInConfirmationCtrl;
}) {
  const { banners } = page;
  if (!banners) return <ShimmerBox height={HEIGHT + DOTS} radius={24} />;
  if (!banners.length) return null;
  return (
    <CaptionedBannerCarousel
      items={banners.map(({ display = {} }) => ({
        videoUrl: display.videoUrl,
        pictureUrl: display.bannerUrl,
        title: display.primaryMessage,
        description: display.secondaryMessage,
        linkText: display.ctaText,
        linkTarget: display.targetUrl ?? "",
      }))}
      height={HEIGHT}
      autoPlayInterval={page.bannerInterval}
      onPageChanged={(place) => page.onBannerShown(place)}
      onBannerTap={(link, place, title) => page.onBannerTapped(link, place, title)}
      centreView={<AppImage source={resolveResourcePath("placeholder_img.webp")} />}
      backdropColours={["gradient1.first", "gradient1.second", "gradient1.third"]}
      borderColour="transparent"
      captionColour="primary1.dark"
      dotColour="primary1.base"
      inactiveDotColour="neutral2.dark"
      titleStyle={{ type: "b2", color: WHITE }}
      descriptionStyle={{ type: "b3bk", color: WHITE }}
      linkStyle={{ type: "b3", color: WHITE }}
      linkIcon={<AppSvgIcon name="chevron_right" size={14} color={WHITE} />}
    />
  );
});
