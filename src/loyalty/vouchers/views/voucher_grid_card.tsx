import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import type { VoucherCard } from "#/loyalty/vouchers/voucher_card";
import { AddVoucherButton } from "./add_voucher_button";
import styles from "./voucher_grid_card.module.css";
import { VoucherPicture } from "./voucher_picture";

interface Props {
  card: VoucherCard;
  onOpen: () => unknown;
  onAdd: () => unknown;
}

/** A voucher of the catalogue, in a list of two columns. */
export const VoucherGridCard = observer(function VoucherGridCard({ card, onOpen, onAdd }: Props) {
  const { press } = usePress(onOpen);
  return (
    <article className={styles.card}>
      <div className={styles.picture}>
        <VoucherPicture url={card.picture} />
      </div>
      <button type="button" className={styles.name} onClick={press}>
        {card.name}
      </button>
      <p className={styles.text}>{card.text}</p>
      <div className={styles.foot}>
        <p className={styles.price}>{card.price}</p>
        <AddVoucherButton name={card.name} onAdd={onAdd} />
      </div>
    </article>
  );
});

export const VoucherGridCardPlaceholder = observer(function VoucherGridCardPlaceholder() {
  return (
    <div className={styles.placeholder}>
      <ShimmerBox height="100%" radius={10} />
    </div>
  );
});
