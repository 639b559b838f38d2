import { observer } from "mobx-react-lite";
import { formatGroupedNumber, withPercent } from "#/core/number_texts";
import styles from "./discount_tag.module.css";

interface Props {
  /** The saving, as `percentSaved(price)` tells it. Without one, there is no tag. */
  percent: number;
  /** How many decimals the saving has. Whole percents are cut, not rounded: nobody is promised more than they get. */
  decimals?: 0 | 1;
}

/** The tag with a saving, as in "-20%". */
export const DiscountTag = observer(function DiscountTag({ percent, decimals = 0 }: Props) {
  if (!percent) return null;
  const saved = decimals ? percent : Math.trunc(percent);
  return <span className={styles.tag}>-{withPercent(formatGroupedNumber(decimals, saved))}</span>;
});
