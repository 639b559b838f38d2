import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoVouchers } from "#/loyalty/vouchers/views/no_vouchers";
import { OwnedVoucherListItem } from "#/loyalty/vouchers/views/owned_voucher_list_item";
import { VoucherGridCard } from "#/loyalty/vouchers/views/voucher_grid_card";
import { VoucherListRow } from "#/loyalty/vouchers/views/voucher_list_row";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { toVoucherCard } from "#/loyalty/vouchers/voucher_card";
import { appNavigator } from "#/toolkit/navigator";
import styles from "./shop_gallery.module.css";

const reduced = toVoucherCard({
  id: "A",
  name: "A day at the baths with a massage and a light lunch",
  description: "Weekdays only. Please bring your own towels, or hire them there.",
  price: { fullDisplay: "14,500 pts" },
  oriPrice: { fullDisplay: "16,000 pts" },
  tags: [],
  categories: [],
});
const bare = toVoucherCard({ id: "B", name: "Surprise", tags: [], categories: [] });
const nothing = () => {};
const openList = () => appNavigator.open("/zqvoucher_list_page", { search_keyword: "coffee" });

/** Vouchers in each form, with much and with little to say. The shop itself shows them in its lists. */
export default observer(function ShopGallery() {
  return (
    <div className={styles.examples}>
      <AppButton label="Open the voucher shop" onPress={() => appNavigator.open("/zqvoucher_new")} />
      <AppButton label="Open the older shop" onPress={() => appNavigator.open("/zqvoucher")} />
      <AppButton label="Open the list for a keyword" onPress={openList} />
      <AppButton label="Open the help" onPress={() => appNavigator.open("/zq_voucher_help_centre_page")} />
      <VoucherSearchBox hint="Search for vouchers" onTap={nothing} />
      <VoucherSearchBox keyword="Lounge" hint="Search for vouchers" onTap={nothing} />
      <VoucherListRow card={reduced} onOpen={nothing} onAdd={nothing} />
      <VoucherListRow card={bare} onOpen={nothing} onAdd={nothing} />
      <div className={styles.grid}>
        <VoucherGridCard card={reduced} onOpen={nothing} onAdd={nothing} />
        <VoucherGridCard card={bare} onOpen={nothing} onAdd={nothing} />
      </div>
      <OwnedVoucherListItem
        name="Lounge visit"
        text="Three hours in any of our lounges, with a meal"
        picture={undefined}
        copies={2}
        onOpen={nothing}
      />
      <OwnedVoucherListItem name="Coffee" text="" picture="" isPast onOpen={nothing} />
      <NoVouchers title="There are no vouchers here yet" />
    </div>
  );
});
