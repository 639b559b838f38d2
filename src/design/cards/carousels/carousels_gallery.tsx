import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BannerCarousel, type CarouselBannerItem } from "./banner_carousel";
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
    </div>
  );
});
