import { observer } from "mobx-react-lite";
import { formatGroupedNumber } from "#/core/number_texts";
import styles from "./discount_tag.module.css";

interface Props {
  /** `percentSaved(price)`: without a saving, there is no tag. */
  percent: number;
  /** Whole percents are cut, not rounded: nobody is promised more than they get. */
  decimals?: 0 | 1;
}

/** "-20%" */
export const DiscountTag = observer(function DiscountTag({ percent, decimals = 0 }: Props) {
  if (!percent) return null;
  return (
    <span className={styles.tag}>
      -{decimals ? formatGroupedNumber(decimals, percent) : Math.trunc(percent)}%
    </span>
  );
});
