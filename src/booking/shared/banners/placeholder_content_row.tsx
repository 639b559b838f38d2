import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import type { PageBanner } from "#/booking/config/banners";
import { isSecureAddress } from "#/core/addresses";
import { reportAppError } from "#/core/report/app_errors";
import { cleanAddress } from "#/core/report/report_cleaner";
import { AppImage } from "#/design/base/pictures/app_image";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./placeholder_content_row.module.css";
import { PlaceholderContentView, type PlaceholderPosition } from "./placeholder_content_view";

interface Props {
  /** The banners, as `pageBanners(config?.placeholderContent, "top")` finds them. */
  banners: readonly PageBanner[];
  position: PlaceholderPosition;
  /** Hears of a tap, for tracking. The link opens by itself. */
  onTap: (banner: PageBanner, index: number) => void;
}

/** The banners of a place on a page, side by side. One that can't be shown hides them all. */
export const PlaceholderContentRow = observer(function PlaceholderContentRow(row: Props) {
  const { banners, position, onTap } = row;
  const [failed, setFailed] = useState<string>();
  const [current, setCurrent] = useState(0);
  const strip = useRef<HTMLDivElement>(null);
  if (!banners.length || banners.some(({ url }) => url === failed)) return null;
  return (
    <div>
      <div
        ref={strip}
        className={styles.strip}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
          setCurrent(Math.round(Math.abs(scrollLeft) / clientWidth))
        }
      >
        {banners.map((banner, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a banner is its place
          <div key={index} className={styles.banner}>
            <PlaceholderContentView
              position={position}
              label={banner.alt}
              image={
                <span className={styles.picture}>
                  <AppImage
                    source={banner.url}
                    width="100%"
                    height="100%"
                    fit="cover"
                    onError={() => setFailed(banner.url)}
                  />
                </span>
              }
              onTap={() => {
                onTap(banner, index);
                return openLink(banner.hyperlink);
              }}
            />
          </div>
        ))}
      </div>
      {banners.length > 1 && (
        <div className={styles.dots}>
          <PageDots
            count={banners.length}
            currentIndex={current}
            activeInnerColour="primary1.base"
            inactiveColour="neutral2.base"
            gap={16}
            onSelect={(place) => strip.current?.children[place]?.scrollIntoView({ block: "nearest" })}
          />
        </div>
      )}
    </div>
  );
});

/** Opens the link of a banner. Only the airline can mend one that leads nowhere. */
async function openLink(link: string): Promise<void> {
  if (isSecureAddress(link)) await openInCustomTab(link);
  else reportAppError(`Could not launch ${cleanAddress(link)}`, "", false);
}
