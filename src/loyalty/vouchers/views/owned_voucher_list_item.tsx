import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import type { ActiveVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import styles from "./owned_voucher_list_item.module.css";
import { VoucherPicture } from "./voucher_picture";

/** A voucher of the member's own. A stack shows how many copies it holds. */
export const OwnedVoucherListItem = observer(function OwnedVoucherListItem({
  voucher,
  onOpen,
}: {
  voucher: ActiveVoucherDetail;
  onOpen: () => unknown;
}) {
  const { press } = usePress(onOpen);
  const { name, description, images, isStack, registry } = voucher;
  return (
    <article className={styles.item}>
      <div className={styles.picture}>
        <VoucherPicture url={images[0]?.imageLocation ?? ""} />
      </div>
      {isStack && registry.length > 0 && (
        <p className={styles.ribbon}>
          <AppSvgIcon name="voucher_quantity_tag" />
          <span>{registry.length}</span>
        </p>
      )}
      <div className={styles.texts}>
        <button type="button" className={styles.name} onClick={press}>
          {name}
        </button>
        <p className={styles.text}>{description}</p>
      </div>
    </article>
  );
});

export const OwnedVoucherListItemSkeleton = observer(function OwnedVoucherListItemSkeleton() {
  return (
    <div className={styles.item}>
      <div className={styles.picture}>
        <ShimmerBox height="100%" />
      </div>
      <div className={styles.texts}>
        <ShimmerBox height={15} />
        <ShimmerBox height={15} />
        <ShimmerBox width={100} height={18} />
      </div>
    </div>
  );
});
