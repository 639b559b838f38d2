import { observer } from "mobx-react-lite";
import { type RefObject, useEffect, useRef, useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { PointsChip } from "#/loyalty/vouchers/views/points_chip";
import { useTitleId } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { scrollerOf } from "#/toolkit/scroller";
import { afterPicture } from "#/toolkit/use_first_picture";
import styles from "./details_header.module.css";
import type { ShownVoucher } from "./shown_voucher";

/** After how many px the picture is a bar and the name has gone. */
const COLLAPSED_AT = 140;

interface Props {
  shown: ShownVoucher;
  isLoading: boolean;
  priceLabel: string;
  /** What the page is for. */
  label: string;
}

/** The picture of a voucher with its name on it. Scrolled away, a bar is left of it. */
export const DetailsHeader = observer(function DetailsHeader(view: Props) {
  const { shown, isLoading, priceLabel, label } = view;
  const { header, isCollapsed } = useCollapse();
  const { image, price } = shown;
  const titleId = useTitleId();
  return (
    <>
      <header ref={header} className={styles.header}>
        <NetworkPictureView
          url={image ?? ""}
          fade={false}
          backdropColours={["neutral2.light"]}
          centreView={<AppImage source={resolveResourcePath("placeholder_img.webp")} />}
        />
        <div className={styles.back}>
          <TapArea label={ownText`go back from ${label}`} onTap={() => appNavigator.back()}>
            <span className={styles.circle}>
              <AppSvgIcon name="chevron_left" color="neutral1.base" />
            </span>
          </TapArea>
        </div>
      </header>
      <div className={styles.card} data-collapsed={isCollapsed}>
        {isLoading ? (
          <ShimmerBox height={20} />
        ) : (
          <>
            <h1 id={titleId}>{htmlToPlainText(shown.name)}</h1>
            {price && (
              <p>
                {priceLabel}
                <PointsChip text={price} />
              </p>
            )}
          </>
        )}
      </div>
    </>
  );
});

function useCollapse(): { header: RefObject<HTMLElement | null>; isCollapsed: boolean } {
  const header = useRef<HTMLElement>(null);
  const [isCollapsed, setCollapsed] = useState(false);
  useEffect(() => {
    const gone = new AbortController();
    // What scrolls is looked for after the first picture: the browser would lay out the page before it is to be drawn.
    const callOff = afterPicture(() => {
      if (!header.current) return;
      const scroller = scrollerOf(header.current);
      const look = () => setCollapsed(scroller.scrollTop >= COLLAPSED_AT);
      scroller.addEventListener("scroll", look, { passive: true, signal: gone.signal });
    });
    return () => {
      callOff();
      gone.abort();
    };
  }, []);
  return { header, isCollapsed };
}
