import { observer } from "mobx-react-lite";
import { type ReactNode, type Ref, useRef } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import { cssColor, cssSize, type Size } from "#/design/base/pictures/css_values";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import { ownText } from "#/toolkit/own_text";
import styles from "./banner_carousel.module.css";
import { BannerVideo } from "./banner_video";
import { type BannerCarouselController, type PageChangeReason, useBannerPaging } from "./use_banner_paging";

export interface CarouselBannerItem {
  /** The address of a video. Only one that ends in ".mp4" is played. */
  videoUrl?: string;
  /** The address of the picture that stands there until the video runs, and without one. */
  pictureUrl?: string;
  title?: string;
  description?: string;
  linkText?: string;
  /** Where a tap leads. Empty when it leads nowhere: people read the banner all the same, and their taps are counted. */
  linkTarget?: string;
  /** What a screen reader calls the banner, if not by its words. */
  label?: string;
}

interface Props {
  items: readonly CarouselBannerItem[];
  height: Size;
  /** The place of the first banner that is shown, or of the last one if there are fewer. */
  initialPage?: number;
  /** How long each banner stays, in milliseconds. */
  autoPlayInterval: number;
  controller?: Ref<BannerCarouselController>;
  onPageChanged?: (page: number, reason: PageChangeReason) => void;
  /** Answers a tap on a banner, also on one out of sight: a screen reader reaches them all. */
  onTap: (place: number) => unknown;
  /** The colour of the line below each banner, a token. */
  borderColour: string;
  /** The gradient that is painted over each banner, as styles take it. */
  overlay?: string;
  centreView?: ReactNode;
  backdropColours: readonly string[];
  /** What lies over the banners, which grow with it. While its controls have the focus, no other banner comes. */
  children?: ReactNode;
}

/** Banners that follow one another by themselves. Only the one in sight plays its video. */
export const BannerCarousel = observer(function BannerCarousel(carousel: Props) {
  const { items, height, centreView, backdropColours, overlay } = carousel;
  const { root, viewport, page, playsVideos, listeners } = useBannerPaging(carousel);
  const tapped = useRef(0);
  const { press } = usePress(() => carousel.onTap(tapped.current));
  return (
    <div ref={root} className={styles.carousel} style={{ minBlockSize: cssSize(height) }} {...listeners}>
      <div ref={viewport} className={styles.viewport}>
        <div className={styles.strip}>
          {items.map(({ videoUrl, pictureUrl = "", ...item }, place) => (
            <button
              // biome-ignore lint/suspicious/noArrayIndexKey: a banner is its place
              key={place}
              type="button"
              className={styles.banner}
              style={{ borderColor: cssColor(carousel.borderColour) }}
              aria-label={wordsOf(item) || ownText`banner carousel ${place}`}
              aria-disabled={item.linkTarget === "" || undefined}
              onClick={() => {
                tapped.current = place;
                void press();
              }}
            >
              <NetworkPictureView
                url={pictureUrl}
                centreView={centreView}
                backdropColours={backdropColours}
                fade={false}
              />
              {videoUrl?.endsWith(".mp4") && (
                <BannerVideo url={videoUrl} plays={playsVideos && place === page} />
              )}
              {overlay && <span className={styles.overlay} style={{ backgroundImage: overlay }} />}
            </button>
          ))}
        </div>
      </div>
      {carousel.children}
    </div>
  );
});

const wordsOf = ({ label, title, description, linkText }: CarouselBannerItem): string | undefined =>
  label ?? ([title, description].filter(Boolean).join(". ") || linkText);
