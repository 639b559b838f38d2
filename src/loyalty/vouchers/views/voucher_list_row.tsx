import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import type { VoucherCard } from "#/loyalty/vouchers/voucher_card";
import { AddVoucherButton } from "./add_voucher_button";
import styles from "./voucher_list_row.module.css";
import { VoucherPicture } from "./voucher_picture";

interface Props {
  card: VoucherCard;
  /** What stands in place of the plain price, such as "from 500 points". */
  price?: string;
  onOpen: () => unknown;
  onAdd: () => unknown;
}

/** A voucher of the catalogue, as wide as its list. */
export const VoucherListRow = observer(function VoucherListRow({ card, price, onOpen, onAdd }: Props) {
  const { press } = usePress(onOpen);
  return (
    <article className={styles.row}>
      <div className={styles.picture}>
        <VoucherPicture url={card.picture} />
      </div>
      <div className={styles.texts}>
        <button type="button" className={styles.name} onClick={press}>
          {card.name}
        </button>
        <p className={styles.text}>{card.text}</p>
        <div className={styles.foot}>
          <p className={styles.price} data-reduced={card.priceBefore !== undefined}>
            {price ?? card.price} {card.priceBefore && <s>{card.priceBefore}</s>}
          </p>
          <AddVoucherButton name={card.name} onAdd={onAdd} />
        </div>
      </div>
    </article>
  );
});

export const VoucherListRowSkeleton = observer(function VoucherListRowSkeleton() {
  return (
    <div className={styles.row}>
      <div className={styles.picture}>
        <ShimmerBox height="100%" radius={10} />
      </div>
      <div className={styles.texts}>
        <ShimmerBox width={100} height={15} />
        <ShimmerBox width="90%" height={13} />
        <ShimmerBox width={50} height={10} />
      </div>
    </div>
  );
});
