import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { isMember } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./market_search_box.module.css";
import { VoucherShopHomeCtrl } from "./voucher_shop_home_ctrl";

/** The way to the search, and for members to the vouchers of another country. */
export const MarketSearchBox = observer(function MarketSearchBox() {
  const home = useCtrl(VoucherShopHomeCtrl);
  const { code, image = "" } = home.shop.market;
  return (
    <div className={styles.frame}>
      <VoucherSearchBox hint={translate("zq_voucher_revamp_search_hint")} onTap={() => home.openSearch()}>
        {isMember() && (
          <div className={styles.market}>
            <TapArea label={ownText`select country ${code ?? ""}`} onTap={() => home.changeMarket()}>
              <span className={styles.flag}>
                <NetworkPictureView url={image} fade={false} backdropColours={[]} fit="contain" />
              </span>
            </TapArea>
          </div>
        )}
      </VoucherSearchBox>
    </div>
  );
});
