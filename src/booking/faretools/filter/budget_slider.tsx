import { observer } from "mobx-react-lite";
import { formatBookingAmount } from "#/booking/model/amounts";
import type { PriceRange } from "#/booking/model/flight_search_response";
import { AmountSlider } from "#/design/forms/fields/amount_slider";
import { budgetEnds } from "./budget_ends";
import styles from "./budget_slider.module.css";

const STEPS = 4;

interface Props {
  label: string;
  /** The prices of the flights found. */
  priceRange: PriceRange;
  currency: string;
  decimals: number;
  /** The chosen budget; nothing for no limit. */
  budget: number | undefined;
  onChanged: (budget: number) => void;
}

/** The slider for how much people want to pay at most. At its upper end, it rules nothing out. */
export const BudgetSlider = observer(function BudgetSlider(slider: Props) {
  const { label, priceRange, currency, decimals, budget, onChanged } = slider;
  const { lower, upper } = budgetEnds(priceRange, decimals);
  return (
    <>
      <AmountSlider
        label={label}
        minimum={lower}
        maximum={upper}
        step={(upper - lower) / STEPS}
        value={budget ?? upper}
        showsText={budget !== undefined}
        textOf={(amount) => formatBookingAmount(amount, decimals, { currency })}
        onChanged={(amount) => onChanged(Math.trunc(amount))}
      />
      <div className={styles.ends}>
        {[lower, upper].map((end, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: both ends can be the same
          <span key={place}>
            {currency}
            <br />
            {formatBookingAmount(end, decimals)}
          </span>
        ))}
      </div>
    </>
  );
});
