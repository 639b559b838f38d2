import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { totalOf } from "#/booking/model/service_prices";
import type { ServicePrice } from "#/booking/model/services_catalogue";
import type { ServicePageCtrl } from "#/booking/services/service_page_ctrl";
import { CheckRow } from "#/design/forms/fields/check_row";
import styles from "./service_rows.module.css";

/** The passengers of a card, one below the other. */
export const ServiceRows = observer(function ServiceRows({ children }: { children: ReactNode }) {
  return <div className={styles.rows}>{children}</div>;
});

interface TickRow {
  page: ServicePageCtrl;
  /** The name of the passenger whose row it is. */
  name: string;
  /** The text before the price: "Adult", "Lounge access". */
  kind: string;
  /** The prices of the services that are ticked at once. There may be several. */
  prices: readonly (ServicePrice | undefined)[];
  /** The tag beside the name. */
  tag?: ReactNode;
  value: boolean;
  onChanged: (value: boolean) => void;
}

/** The row of a passenger who can have a service for a price. */
export const ServiceTickRow = observer(function ServiceTickRow(row: TickRow) {
  const { page, name, kind, prices } = row;
  return (
    <div className={styles.row}>
      <CheckRow
        value={row.value}
        onChanged={row.onChanged}
        name={[name, kind, page.priceText(prices)].filter(Boolean).join(", ")}
      >
        <span className={styles.name}>
          {name} {row.tag}
        </span>
        <span className={styles.price}>
          {kind && <span>{kind} - </span>}
          {servicePriceText({ page, prices })}
        </span>
      </CheckRow>
    </div>
  );
});

/** The row of a passenger who can't choose here, and why. */
export const ServiceNoteRow = observer(function ServiceNoteRow(row: {
  name: string;
  note: string;
  /** The icon in the place of the box to tick. */
  icon?: ReactNode;
}) {
  return (
    <div className={`${styles.row} ${styles.note}`}>
      <p>
        <span className={styles.name}>{row.name}</span>
        <span>{row.note}</span>
      </p>
      {row.icon}
    </div>
  );
});

/**
 * The price that somebody pays. With a discount, the price before stands in front of it. This is no component: each row would
 * cost a slow phone half a millisecond more.
 */
export function servicePriceText({ page, prices }: Pick<TickRow, "page" | "prices">): ReactNode {
  const { originalTotal, currencyCode } = totalOf(prices);
  return (
    <>
      {originalTotal !== undefined && <s>{page.amountText(originalTotal, currencyCode)}</s>}
      <b className={styles.amount}>{page.priceText(prices)}</b>
    </>
  );
}
