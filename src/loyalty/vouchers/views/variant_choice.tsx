import { observer } from "mobx-react-lite";
import { useId } from "react";
import type { VoucherVariant } from "#/loyalty/vouchers/records/voucher_programme";
import { ownText } from "#/toolkit/own_text";
import styles from "./variant_choice.module.css";

interface Props {
  variants: readonly VoucherVariant[];
  selected: VoucherVariant | undefined;
  onSelect: (variant: VoucherVariant) => void;
}

/** The forms in which a voucher is sold, side by side. */
export const VariantChoice = observer(function VariantChoice({ variants, selected, onSelect }: Props) {
  const group = useId();
  return (
    <fieldset className={styles.choice}>
      <legend>{ownText`Package option`}</legend>
      <div className={styles.options}>
        {variants.map((variant, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two can have the same id
          <label key={place} className={styles.option} data-selected={variant === selected}>
            <input
              type="radio"
              name={group}
              checked={variant === selected}
              onChange={() => onSelect(variant)}
            />
            <span className={styles.name}>{variant.name}</span>
            <span className={styles.price}>{variant.price?.fullDisplay}</span>
          </label>
        ))}
      </div>
    </fieldset>
  );
});
