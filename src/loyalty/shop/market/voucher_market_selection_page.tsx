import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { SearchMatches } from "#/design/forms/lists/search_matches";
import type { VoucherMarket } from "#/loyalty/vouchers/records/voucher_catalogue";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { VoucherMarketSelectionCtrl } from "./voucher_market_selection_ctrl";
import styles from "./voucher_market_selection_page.module.css";

export const provide: Provide<"/zqvoucher_market_selection_page"> = (scope) =>
  scope.provide(VoucherMarketSelectionCtrl, () => new VoucherMarketSelectionCtrl());

/** Where members choose whose vouchers they see. */
export default observer(function VoucherMarketSelectionPage() {
  const selection = useCtrl(VoucherMarketSelectionCtrl);
  const { failure, filter } = selection;
  const title = translate("zq_voucher_revamp_change_location_title");
  return (
    <AppPage title={title} failure={failure && { ...failure, onRetry: selection.loadMarkets }}>
      <div className={styles.page}>
        <FormTextField
          searchMode
          value={filter}
          hint={translate("zq_voucher_revamp_change_location_desc")}
          inputPattern="[a-zA-Z0-9 ]"
          suffixIcon={<AppSvgIcon name="circle_xmark" color="neutral2.udark" label={ownText`clear`} />}
          onChanged={(text) => {
            selection.filter = text;
          }}
        />
        <Markets />
      </div>
    </AppPage>
  );
});

const Markets = observer(function Markets() {
  const { allMarkets, markets, filter } = useCtrl(VoucherMarketSelectionCtrl);
  if (!allMarkets) {
    return (
      <div className={styles.placeholders}>
        {["a", "b", "c", "d", "e"].map((line) => (
          <ShimmerBox key={line} width={300} height={15} />
        ))}
      </div>
    );
  }
  return (
    <>
      <SearchMatches query={filter} count={markets.length} />
      <ul className={styles.list}>
        {markets.map((market) => (
          <li key={market.code}>
            <Market market={market} />
          </li>
        ))}
      </ul>
    </>
  );
});

const Market = observer(function Market({ market }: { market: VoucherMarket }) {
  const selection = useCtrl(VoucherMarketSelectionCtrl);
  const { press } = usePress(() => selection.choose(market));
  return (
    <button type="button" className={styles.market} onClick={press}>
      {market.name}
    </button>
  );
});
