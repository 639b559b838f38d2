import { observer } from "mobx-react-lite";
import { useState } from "react";
import { BannerCarousel } from "#/design/cards/carousels/banner_carousel";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import styles from "./campaign_banners.module.css";
import { VoucherShopHomeCtrl } from "./voucher_shop_home_ctrl";

export const CampaignBanners = observer(function CampaignBanners() {
  const { campaigns } = useCtrl(VoucherShopHomeCtrl);
  // Another market begins with its first campaign.
  return campaigns.length > 0 && <Banners key={campaigns.map(({ id }) => id).join()} />;
});

const Banners = observer(function Banners() {
  const home = useCtrl(VoucherShopHomeCtrl);
  const { campaigns } = home;
  const [page, setPage] = useState(0);
  return (
    <div className={styles.banners}>
      <BannerCarousel
        items={campaigns.map(({ bannerImage, name = "" }) => ({
          pictureUrl: bannerImage,
          label: ownText`Campaign banner ${name}`,
        }))}
        height="40vw"
        autoPlayInterval={3000}
        borderColour="transparent"
        backdropColours={["neutral2.light"]}
        onPageChanged={setPage}
        onTap={(place) => {
          const campaign = campaigns[place];
          if (campaign) home.openCampaign(campaign);
        }}
      />
      <div className={styles.dots}>
        <PageDots
          count={campaigns.length}
          currentIndex={page}
          activeInnerColour="primary1.base"
          activeOuterColour="primary1.exlight"
          inactiveColour="neutral2.dark"
        />
      </div>
    </div>
  );
});
