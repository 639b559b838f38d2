import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import type { BannerContent } from "#/analytics/propositions/banner_response";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { usePress } from "#/design/base/buttons/use_press";
import { AppImage } from "#/design/base/pictures/app_image";
import type { Size } from "#/design/base/pictures/css_values";
import { BannerCarousel } from "#/design/cards/carousels/banner_carousel";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { CardText } from "#/design/cards/content/card_text";
import styles from "./captioned_banners.module.css";

interface Props {
  banners: readonly BannerContent[];
  height: Size;
  /** How long each banner stays, in milliseconds. */
  interval: number;
  onPageChanged: (place: number) => void;
  /** Called for a tap on a banner or on its button, which do the same. */
  onOpen: (place: number) => unknown;
}

/** The shade over a banner: the pictures keep their colours, and the words on them can be read. */
const OVERLAY = "linear-gradient(#1507078f, #2323230a, #131217b5)";

/** Banners that follow one another, with their texts on them. */
export const CaptionedBanners = observer(function CaptionedBanners(carousel: Props) {
  const { banners } = carousel;
  const [page, setPage] = useState(0);
  const current = Math.min(page, banners.length - 1);
  // When people tapped last: whoever taps the picture, sees nothing yet and taps the button gets the page once.
  const tapped = useRef(0);
  const { press } = usePress(() => carousel.onOpen(tapped.current));
  const open = (place: number) => {
    tapped.current = place;
    return press();
  };
  return (
    <BannerCarousel
      items={banners.map(({ display = {} }) => ({
        videoUrl: display.videoUrl,
        pictureUrl: display.bannerUrl,
        title: display.primaryMessage,
        description: display.secondaryMessage,
        linkTarget: display.targetUrl ?? "",
      }))}
      height={carousel.height}
      autoPlayInterval={carousel.interval}
      onPageChanged={(now) => {
        setPage(now);
        carousel.onPageChanged(now);
      }}
      onTap={open}
      borderColour="transparent"
      overlay={OVERLAY}
      centreView={<AppImage source={resolveResourcePath("placeholder_img.webp")} />}
      backdropColours={["gradient1.first", "gradient1.second", "gradient1.third"]}
    >
      <div className={styles.captions}>
        {banners.map(({ display = {} }, place) => (
          // Two and four lines at the usual type size, which may be doubled.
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
                onPress={() => open(place)}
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
