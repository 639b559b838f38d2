import { observer } from "mobx-react-lite";
import { PagedList } from "#/design/base/page/paged_list";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { NoVouchers } from "#/loyalty/vouchers/views/no_vouchers";
import { VoucherCountRow } from "#/loyalty/vouchers/views/voucher_count_row";
import { VoucherListRow, VoucherListRowSkeleton } from "#/loyalty/vouchers/views/voucher_list_row";
import { toVoucherCard } from "#/loyalty/vouchers/voucher_card";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./category_pages.module.css";
import { VoucherShopHomeCtrl } from "./voucher_shop_home_ctrl";

export const CategoryLabel = observer(function CategoryLabel({
  title,
  icon = "",
}: {
  title: string | undefined;
  icon: string | undefined;
}) {
  return (
    <span className={styles.label}>
      <span className={styles.icon}>
        <NetworkPictureView url={icon} fade={false} backdropColours={["neutral2.light"]} fit="contain" />
      </span>
      {title}
    </span>
  );
});

/** The vouchers of one category. */
export const CategoryPage = observer(function CategoryPage({ place }: { place: number }) {
  const home = useCtrl(VoucherShopHomeCtrl);
  const { lists } = home;
  const list = lists.lists[place];
  if (!list) return null;
  return (
    <div className={styles.page}>
      <div className={styles.sort}>
        {lists.count > 0 && (
          <VoucherCountRow label={ownText`Voucher Filter`} onSort={() => home.chooseOrder()} />
        )}
      </div>
      <PagedList
        list={list}
        label={lists.tabs[place]?.title}
        isAwaited={home.hasChosenTab && lists.selected === place}
        className={styles.list}
        drawItem={(item) => <ShopRow item={item} />}
        placeholder={<VoucherListRowSkeleton />}
        emptyView={<NoVouchers title={translate("zq_voucher_revamp_empty_list_title")} />}
      />
    </div>
  );
});

const ShopRow = observer(function ShopRow({ item }: { item: VoucherCatalogueItem }) {
  const home = useCtrl(VoucherShopHomeCtrl);
  const card = toVoucherCard(item);
  return (
    <VoucherListRow
      card={card}
      price={card.price && translate("zq_voucher_price_from_title", { price: card.price })}
      onOpen={() => home.openItem(item)}
      onAdd={() => home.addItem(item)}
    />
  );
});

export const CategoryPlaceholders = observer(function CategoryPlaceholders() {
  return (
    <div className={styles.page} aria-hidden>
      <div className={styles.tabs}>
        {["a", "b", "c", "d", "e", "f"].map((tab) => (
          <span key={tab} className={styles.label}>
            <ShimmerBox width={48} height={48} shape="circle" />
            <ShimmerBox width={74} height={8} />
          </span>
        ))}
      </div>
      <VoucherListRowSkeleton />
      <VoucherListRowSkeleton />
    </div>
  );
});
