import { observer } from "mobx-react-lite";
import { formatMomentText } from "#/core/dates/date_texts";
import { formatAmountText, withCurrency } from "#/core/number_texts";
import { TagChip } from "#/design/base/panels/tag_chip";
import {
  type PointServiceTransaction,
  PointServiceTransactionStatus,
} from "#/loyalty/points/records/point_service_transactions";
import { translate } from "#/toolkit/translations";
import styles from "./history_card.module.css";

const colours: Readonly<Record<PointServiceTransactionStatus, string>> = {
  completed: "secondary2.light",
  cancelled: "semantic4.base",
  pending: "semantic3.base",
};

/** An order of points, and how it stands. */
export const PointServiceHistoryCard = observer(function PointServiceHistoryCard({
  order,
}: {
  order: PointServiceTransaction;
}) {
  const { amount = "", currency, date, invoiceNumber, id } = order;
  const status = PointServiceTransactionStatus.byName(order.status);
  return (
    <article className={styles.card}>
      {status && (
        <TagChip
          text={translate(`point_service_history_${status}`)}
          backgroundColor={colours[status]}
          textStyle={{ type: "captSmall", color: "neutral1.base" }}
        />
      )}
      <dl>
        <Fact label="point_service_history_total" value={withCurrency(currency, formatAmountText(amount))} />
        <Fact label="point_service_date" value={formatMomentText(date, "d MMM yyyy hh:mm a")} />
        <Fact label="point_service_history_invoice_number" value={invoiceNumber} />
        <Fact label="point_service_history_order_id" value={id} />
      </dl>
    </article>
  );
});

const Fact = observer(function Fact({ label, value }: { label: string; value?: string | undefined }) {
  return (
    <div>
      <dt>{translate(label)}</dt>
      <dd>{value}</dd>
    </div>
  );
});
