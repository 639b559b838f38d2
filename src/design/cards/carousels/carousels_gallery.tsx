import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BannerCarousel, type CarouselBannerItem } from "./banner_carousel";
import { CaptionedBannerCarousel } from "./captioned_banner_carousel";
import styles from "./carousels_gallery.module.css";
import { PageDots } from "./page_dots";
import type { BannerCarouselController } from "./use_banner_paging";

const { site } = settings.hosts;
const coast = `${site}/pictures/coast.webp`;
const mountains = `${site}/pictures/mountains.webp`;

const banners: CarouselBannerItem[] = [
  { videoUrl: `${site}/videos/waves.mp4`, pictureUrl: coast },
  { pictureUrl: mountains },
  { videoUrl: `${site}/videos/broken/waves.mp4`, pictureUrl: `${site}/pictures/city.webp` },
  { videoUrl: `${site}/videos/nowhere.mp4`, pictureUrl: mountains },
  {},
];

const captioned: CarouselBannerItem[] = [
  {
    pictureUrl: coast,
    title: "Rest before you fly",
    description: "Lounges at 40 airports",
    linkText: "More",
  },
  { pictureUrl: mountains, title: "Extra baggage" },
  { pictureUrl: coast },
];

/** Banners with a video, a picture, a video that breaks off, one that is missing, and nothing; then a single one. */
export default observer(function CarouselsGallery() {
  const [page, setPage] = useState(0);
  const [taps, setTaps] = useState(0);
  const [news, setNews] = useState("");
  const controller = useRef<BannerCarouselController>(null);
  const look = {
    autoPlayInterval: 4000,
    borderColour: "neutral2.light",
    backdropColours: ["gradient1.first", "gradient1.second", "gradient1.third"],
    centreView: <AppImage source={resolveResourcePath("placeholder_img.webp")} />,
    onTap: () => setTaps(taps + 1),
  };
  const dots = {
    count: banners.length,
    currentIndex: page,
    activeInnerColour: "neutral1.base",
    activeOuterColour: "primary1.base",
    inactiveColour: "neutral2.dark",
  };
  return (
    <div className={styles.list}>
      <div className={styles.banners}>
        <BannerCarousel
          {...look}
          items={banners}
          height="50vw"
          controller={controller}
          onPageChanged={(now, reason) => {
            setPage(now);
            setNews(`Page ${now + 1}, ${reason}`);
          }}
        />
      </div>
      <PageDots {...dots} />
      <PageDots
        {...dots}
        height={18}
        gap={12}
        activeView={<AppSvgIcon name="chevron_left" size={16} color="primary1.base" />}
      />
      <output>
        Taps: {taps}. {news}
      </output>
      <AppSecondaryButton label="To the first banner" onPress={() => controller.current?.showPage(0)} />
      <div className={styles.banners}>
        <BannerCarousel
          {...look}
          items={banners.slice(0, 1)}
          height={120}
          overlay="linear-gradient(transparent, rgb(0 0 0 / 60%))"
        />
      </div>
      <CaptionedBannerCarousel
        items={captioned}
        height="50vw"
        initialIndex={1}
        autoPlayInterval={4000}
        backdropColours={look.backdropColours}
        borderColour="neutral1.base"
        captionColour="primary1.dark"
        dotColour="neutral1.base"
        inactiveDotColour="neutral2.dark"
        currentDotView={<AppSvgIcon name="ci_ic_plane_right" size={16} color="primary1.base" />}
        titleStyle={{ type: "b1b", color: "neutral1.base" }}
        descriptionStyle={{ type: "b3", color: "neutral1.base" }}
        linkStyle={{ type: "b3", color: "neutral1.base" }}
        linkIcon={<AppSvgIcon name="arrow-right" size={14} color="neutral1.base" />}
        onBannerTap={(_, index, title) => setNews(`Banner ${index + 1}, ${title}`)}
      />
    </div>
  );
});
