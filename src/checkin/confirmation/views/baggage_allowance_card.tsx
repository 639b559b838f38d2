import { observer } from "mobx-react-lite";
import type { CheckInAllowanceItem } from "#/checkin/confirmation/records/baggage_allowance";
import { formatAllowanceLine } from "#/checkin/confirmation/rules/allowance_lines";
import { tellingName } from "#/checkin/service/traveller_names";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { translate } from "#/toolkit/translations";
import styles from "./baggage_allowance_card.module.css";
import card from "./card.module.css";

interface Props {
  /** The allowances. Nothing as long as they aren't known. */
  items: readonly CheckInAllowanceItem[] | undefined;
}

/** How much baggage is free. Each allowance is named after its first traveller. */
export const BaggageAllowanceCard = observer(function BaggageAllowanceCard({ items }: Props) {
  return (
    <section className={card.card}>
      <h3 className={styles.title}>
        <AppSvgIcon name="ci_ic_bag" size={24} color="primary2.base" />
        {translate("check_in_confirmation_checked_bags")}
      </h3>
      {items ? (
        <ul className={styles.rows}>
          {items.map((item, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: they have nothing else of their own
            <li key={place}>
              <strong>{tellingName(item.travelerInfo[0] ?? {})}</strong>
              <span>{formatAllowanceLine(item)}</span>
            </li>
          ))}
        </ul>
      ) : (
        <ShimmerBox height="3em" />
      )}
    </section>
  );
});
