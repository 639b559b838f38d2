import { observer } from "mobx-react-lite";
import { useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BannerCarousel } from "#/design/cards/carousels/banner_carousel";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { CardText } from "#/design/cards/content/card_text";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./home_banners.module.css";
import { HomeBannersCtrl } from "./home_banners_ctrl";

export { HomeBannersCtrl as PartCtrl };

/** As wide as the page. */
const HEIGHT = "57vw";

/** The banners keep their pictures in their colours, and the words on them can be read. */
const OVERLAY = "linear-gradient(#1507078f, #2323230a, #131217b5)";

/** Fills the place below the greeting: as wide as the page, and 57 % of that in height. */
export default observer(function HomeBanners() {
  const carousel = useCtrl(HomeBannersCtrl);
  const { banners } = carousel;
  const [page, setPage] = useState(0);
  if (!banners.length) return <NoBanners isOffline={carousel.isOffline} />;
  const current = Math.min(page, banners.length - 1);
  return (
    <BannerCarousel
      items={banners.map(({ display = {} }) => ({
        videoUrl: display.videoUrl,
        pictureUrl: display.bannerUrl,
      }))}
      height={HEIGHT}
      autoPlayInterval={carousel.interval}
      onPageChanged={(now) => {
        setPage(now);
        carousel.onPageChanged(now);
      }}
      onTap={(place) => carousel.open(place)}
      borderColour="transparent"
      overlay={OVERLAY}
      centreView={<AppImage source={resolveResourcePath("placeholder_img.webp")} />}
      backdropColours={["gradient1.first", "gradient1.second", "gradient1.third"]}
    >
      <div className={styles.captions}>
        {banners.map(({ display = {} }, place) => (
          // Designed for two and four lines: type may be twice as large.
          // biome-ignore lint/suspicious/noArrayIndexKey: a banner is its place
          <div key={place} className={styles.caption} data-shown={place === current}>
            <CardText look={{ type: "h5" }} maxLines={4}>
              {display.primaryMessage}
            </CardText>
            <CardText look={{ type: "b2bk" }} maxLines={8}>
              {display.secondaryMessage}
            </CardText>
            {display.ctaText && (
              <AppButton
                label={display.ctaText}
                labelStyle={{ type: "b3", color: "primary1.base" }}
                backgroundColor="neutral1.base"
                onPress={() => carousel.open(place)}
              />
            )}
          </div>
        ))}
        {banners.length > 1 && (
          <div className={styles.dots}>
            <PageDots
              count={banners.length}
              currentIndex={current}
              activeInnerColour="primary1.base"
              activeOuterColour="neutral1.base"
              inactiveColour="neutral1.base"
            />
          </div>
        )}
      </div>
    </BannerCarousel>
  );
});

const NoBanners = observer(function NoBanners({ isOffline }: { isOffline: boolean }) {
  const picture = isOffline ? "banner_info_no_internet_placeholder" : "banner_info_placeholder";
  return (
    <div className={styles.none} style={{ minBlockSize: HEIGHT }}>
      <AppImage source={resolveResourcePath(`${picture}.webp`)} width="100%" height="100%" fit="cover" />
      {isOffline && (
        <div className={styles.offline}>
          <AppSvgIcon name="icon_no_wifi" color="primary2.base" label="No Internet" />
          <CardText look={{ type: "b3bk" }}>{translate("home_banner_info_no_internet")}</CardText>
        </div>
      )}
    </div>
  );
});
