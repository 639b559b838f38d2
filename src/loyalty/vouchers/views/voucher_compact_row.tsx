import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { GreyscaleView } from "#/design/cards/content/greyscale_view";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import styles from "./voucher_compact_row.module.css";
import { VoucherPicture } from "./voucher_picture";

interface Props {
  name: string | undefined;
  text: string | undefined;
  picture: string | undefined;
  /** The price, or how a voucher stands. */
  line: string;
  /** Whether the voucher can't be used any more. */
  isPast?: boolean;
  /** Whether the picture stands above the texts, as in a row that scrolls sideways. */
  isTile?: boolean;
  onOpen: () => unknown;
}

/** A voucher as the older shop shows it. */
export const VoucherCompactRow = observer(function VoucherCompactRow(row: Props) {
  const { name, text, picture = "", line, isPast = false, isTile = false } = row;
  const { press } = usePress(row.onOpen);
  return (
    <article className={isTile ? styles.tile : styles.row}>
      <div className={styles.picture}>
        <GreyscaleView greyscale={isPast}>
          <VoucherPicture url={picture} />
        </GreyscaleView>
      </div>
      <div className={styles.texts}>
        <button type="button" className={styles.name} onClick={press}>
          {name}
        </button>
        <p>{htmlToPlainText(text)}</p>
        <p className={styles.line} data-past={isPast}>
          {line}
        </p>
      </div>
    </article>
  );
});

export const VoucherCompactRowSkeleton = observer(function VoucherCompactRowSkeleton() {
  return (
    <div className={styles.row}>
      <div className={styles.picture}>
        <ShimmerBox height="100%" />
      </div>
      <div className={styles.texts}>
        <ShimmerBox width="80%" height={15} />
        <ShimmerBox height={13} />
        <ShimmerBox width={60} height={13} />
      </div>
    </div>
  );
});
