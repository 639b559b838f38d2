import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from "react";
import { cssColor, cssSize, type Size } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { BannerCarousel, type CarouselBannerItem } from "./banner_carousel";
import styles from "./captioned_banner_carousel.module.css";
import { PageDots } from "./page_dots";
import type { BannerCarouselController } from "./use_banner_paging";

interface Props {
  items: readonly CarouselBannerItem[];
  height: Size;
  /** The place of the first banner that is shown. */
  initialIndex?: number;
  onPageChanged?: (index: number) => void;
  /** Answers a tap, with the link and the title of the banner, or empty texts. */
  onBannerTap: (linkTarget: string, index: number, title: string) => unknown;
  /** How long each banner stays, in milliseconds. */
  autoPlayInterval: number;
  centreView?: ReactNode;
  /** The gradient that is painted over each banner, as styles take it. */
  overlay?: string;
  // Colours are token names.
  backdropColours: readonly string[];
  borderColour: string;
  captionColour: string;
  dotColour: string;
  inactiveDotColour: string;
  /** What stands in place of the dot of the current banner. */
  currentDotView?: ReactNode;
  titleStyle: TextLook;
  descriptionStyle: TextLook;
  linkStyle: TextLook;
  /** The icon after the text of the link. */
  linkIcon?: ReactNode;
}

/** Banners that follow one another, each with its words, and below them where people are. */
export const CaptionedBannerCarousel = observer(function CaptionedBannerCarousel(carousel: Props) {
  const { items, height, onPageChanged } = carousel;
  const controller = useRef<BannerCarouselController>(null);
  const count = useRef(items.length);
  const [initialIndex] = useState(() => Math.max(0, Math.min(carousel.initialIndex ?? 0, items.length - 1)));
  const [index, setIndex] = useState(initialIndex);
  const current = items[index];
  const change = (page: number) => {
    setIndex(page);
    onPageChanged?.(page);
  };
  const follow = (page: number) => page !== index && change(page);
  // Another number of banners begins anew.
  useEffect(() => {
    if (count.current === items.length) return;
    count.current = items.length;
    change(0);
    controller.current?.showPage(0);
  });
  return (
    <div className={styles.carousel}>
      <div className={styles.banners} style={{ minBlockSize: cssSize(height) }}>
        <BannerCarousel
          items={items}
          height={height}
          initialPage={initialIndex}
          controller={controller}
          autoPlayInterval={carousel.autoPlayInterval}
          borderColour={carousel.borderColour}
          backdropColours={carousel.backdropColours}
          centreView={carousel.centreView}
          overlay={carousel.overlay}
          onPageChanged={follow}
          onTap={(place) => {
            const { linkTarget = "", title = "" } = items[place] ?? {};
            return carousel.onBannerTap(linkTarget, place, title);
          }}
        >
          {current && <Caption item={current} {...carousel} />}
        </BannerCarousel>
      </div>
      {items.length > 1 && (
        <PageDots
          currentIndex={index}
          count={items.length}
          activeInnerColour={carousel.dotColour}
          inactiveColour={carousel.inactiveDotColour}
          activeView={carousel.currentDotView}
          height={18}
          gap={12}
        />
      )}
    </div>
  );
});

type CaptionProps = Pick<
  Props,
  "captionColour" | "titleStyle" | "descriptionStyle" | "linkStyle" | "linkIcon"
> & { item: CarouselBannerItem };

/** The words of a banner. Taps go through them to the banner. */
const Caption = observer(function Caption({ item, ...look }: CaptionProps) {
  const { title, description, linkText } = item;
  const hasText = Boolean(title || description || linkText);
  return (
    <div
      className={styles.caption}
      style={{ "--ground": cssColor(look.captionColour) } as CSSProperties}
      data-has-text={hasText}
    >
      {title && <span style={textLook(look.titleStyle)}>{title}</span>}
      {description && <span style={textLook(look.descriptionStyle)}>{description}</span>}
      {linkText && (
        <span className={styles.link} style={textLook(look.linkStyle)}>
          {linkText}
          {look.linkIcon}
        </span>
      )}
    </div>
  );
});
