import { observer } from "mobx-react-lite";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { TitledPage } from "#/design/base/page/titled_page";
import type { VoucherRegistryEntry } from "#/loyalty/vouchers/records/owned_vouchers";
import { OwnedVoucherListItem, ticketOf } from "#/loyalty/vouchers/views/owned_voucher_list_item";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./bundle_built_in_texts";
import { VoucherBundleCtrl } from "./voucher_bundle_ctrl";
import styles from "./voucher_bundle_page.module.css";

addBuiltInTexts(texts);

export const provide: Provide<"/zq_voucher_bundle_page"> = (scope, { selected_voucher: voucher }) =>
  scope.provide(VoucherBundleCtrl, () => new VoucherBundleCtrl(voucher));

/** Where members choose how many copies of a voucher they use. */
export default observer(function VoucherBundlePage() {
  const bundle = useCtrl(VoucherBundleCtrl);
  const { registry } = bundle.voucher;
  const total = bundle.selectedCodes.length;
  return (
    <TitledPage title={translate("zq_voucher_revamp_available_voucher", { total: String(registry.length) })}>
      <div className={styles.page}>
        <TapArea
          label={bundle.allSelected ? ownText`unselect all` : ownText`select all`}
          onTap={() => bundle.toggleAll()}
        >
          <span className={styles.all} data-chosen={bundle.allSelected}>
            {translate(
              bundle.allSelected ? "zq_voucher_revamp_unselect_all" : "zq_voucher_revamp_select_all",
            )}
          </span>
        </TapArea>
        <ul className={styles.list}>
          {registry.map((code) => (
            <li key={code.id}>
              <BundleItem code={code} />
            </li>
          ))}
        </ul>
      </div>
      {total > 0 && (
        <div className={styles.footer}>
          <AppButton
            label={translate("zq_voucher_revamp_use_total_voucher", { total: String(total) })}
            onPress={() => bundle.useSelected()}
          />
        </div>
      )}
    </TitledPage>
  );
});

const BundleItem = observer(function BundleItem({ code }: { code: VoucherRegistryEntry }) {
  const bundle = useCtrl(VoucherBundleCtrl);
  const date = formatParsedDateText(code.expiryDate, "dd MMM yyyy");
  return (
    <OwnedVoucherListItem
      {...ticketOf(bundle.voucher)}
      copies={0}
      isChosen={bundle.isSelected(code)}
      onOpen={() => bundle.toggleCode(code)}
    >
      {date && <p className={styles.date}>{translate("zq_voucher_revamp_expires_on_label", { date })}</p>}
    </OwnedVoucherListItem>
  );
});
