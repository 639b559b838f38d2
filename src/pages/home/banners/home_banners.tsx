import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { CardText } from "#/design/cards/content/card_text";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { CaptionedBanners } from "./captioned_banners";
import styles from "./home_banners.module.css";
import { HomeBannersCtrl } from "./home_banners_ctrl";

export { HomeBannersCtrl as PartCtrl };

/** The height of the banners, which are as wide as the page. */
const HEIGHT = "57vw";

/** The banners below the greeting: as wide as the page, and 57 % of that in height. */
export default observer(function HomeBanners() {
  const carousel = useCtrl(HomeBannersCtrl);
  const { banners } = carousel;
  if (!banners.length) return <NoBanners isOffline={carousel.isOffline} />;
  return (
    <div className={styles.banners}>
      <CaptionedBanners
        banners={banners}
        height={HEIGHT}
        interval={carousel.interval}
        onPageChanged={(now) => carousel.onPageChanged(now)}
        onOpen={(place) => carousel.open(place)}
      />
    </div>
  );
});

const NoBanners = observer(function NoBanners({ isOffline }: { isOffline: boolean }) {
  const picture = isOffline ? "banner_info_no_internet_placeholder" : "banner_info_placeholder";
  return (
    <div className={styles.none} style={{ minBlockSize: HEIGHT }}>
      <AppImage source={resolveResourcePath(`${picture}.webp`)} width="100%" height="100%" fit="cover" />
      {isOffline && (
        <div className={styles.offline}>
          <AppSvgIcon name="icon_no_wifi" color="primary2.base" label={ownText`No Internet`} />
          <CardText look={{ type: "b3bk" }}>{translate("home_banner_info_no_internet")}</CardText>
        </div>
      )}
    </div>
  );
});
