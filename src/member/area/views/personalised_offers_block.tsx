import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { bannerInterval } from "#/analytics/propositions/banner_interval";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { MyPeloraCtrl } from "#/member/area/my_pelora_ctrl";
import { CaptionedBanners } from "#/pages/home/banners/captioned_banners";
import { useCtrl } from "#/toolkit/entry_context";
import styles from "./personalised_offers_block.module.css";

/** How long an offer stays in sight, unless the airline says otherwise, in milliseconds. */
const USUAL_INTERVAL = 20_000;

/** The offers that were chosen for this member. Without any, there is nothing. */
export const PersonalisedOffersBlock = observer(function PersonalisedOffersBlock() {
  const area = useCtrl(MyPeloraCtrl);
  const { offers } = area;
  const place = useRef(0);
  useEffect(() => {
    if (offers) area.onOfferShown(place.current);
  }, [area, offers]);
  if (!offers) {
    return (
      <div className={styles.offers}>
        <ShimmerBox height={340} radius={16} />
      </div>
    );
  }
  if (!offers.contents?.length) return null;
  return (
    <div className={styles.offers}>
      <CaptionedBanners
        banners={offers.contents}
        height="min(104vw, 40vh)"
        interval={bannerInterval(offers) ?? USUAL_INTERVAL}
        onPageChanged={(now) => {
          place.current = now;
          area.onOfferShown(now);
        }}
        onOpen={(tapped) => area.openOffer(tapped)}
      />
    </div>
  );
});
