import { observer } from "mobx-react-lite";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { formatAmountText } from "#/core/number_texts";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { readNumber } from "#/member/area/rules/point_texts";
import type { PointsTransaction } from "#/member/session/points_activities";
import styles from "./transaction_row.module.css";

const monthOf = (transaction?: PointsTransaction): string =>
  formatParsedDateText(transaction?.transactionDate, "MMM yyyy");

/** A movement, below the heading of its month where that begins. One without a readable date belongs to no month. */
export function drawTransaction(transaction: PointsTransaction, before: PointsTransaction | undefined) {
  const month = monthOf(transaction);
  return (
    <>
      {month && month !== monthOf(before) ? (
        <h2 className={styles.month}>{month}</h2>
      ) : (
        <hr className={styles.divider} />
      )}
      <TransactionRow transaction={transaction} />
    </>
  );
}

const TransactionRow = observer(function TransactionRow({ transaction }: { transaction: PointsTransaction }) {
  const points = readNumber(transaction.points);
  const isCredit = points !== undefined && points > -1;
  return (
    <div className={styles.row}>
      <span className={styles.icon}>
        {points !== undefined && (
          <AppSvgIcon name={isCredit ? "img_transaction_in" : "img_transaction_out"} size={32} />
        )}
      </span>
      <span className={styles.title}>
        {transaction.title}
        <small>{formatParsedDateText(transaction.transactionDate, "d MMM yyyy")}</small>
      </span>
      <span className={styles.points} data-credit={isCredit}>
        {points !== undefined && formatAmountText(transaction.points ?? "")}
      </span>
    </div>
  );
});

/** What stands in a movement's place while it is loaded, in the shape of a row. */
export const TransactionPlaceholder = observer(function TransactionPlaceholder() {
  return (
    <div className={styles.row}>
      <ShimmerBox width={32} height={32} shape="circle" />
      <span className={styles.title}>
        <ShimmerBox width="70%" height={16} />
        <ShimmerBox width="35%" height={12} />
      </span>
      <ShimmerBox width={48} height={16} />
    </div>
  );
});
