import { observer } from "mobx-react-lite";
import type { VoucherVariant } from "#/loyalty/vouchers/records/voucher_programme";
import styles from "./variant_choice.module.css";

interface Props {
  variants: readonly VoucherVariant[];
  selected: VoucherVariant | undefined;
  onSelect: (variant: VoucherVariant) => void;
}

/** The forms in which a voucher is sold, side by side. */
export const VariantChoice = observer(function VariantChoice({ variants, selected, onSelect }: Props) {
  return (
    <fieldset className={styles.choice}>
      <legend>Package option</legend>
      <div className={styles.options}>
        {variants.map((variant, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two can have the same id
          <VoucherOptionBox key={place} variant={variant} isSelected={variant === selected} onSelect={onSelect} />
        ))}
      </div>
    </fieldset>
  );
});

const VoucherOptionBox = observer(function VoucherOptionBox(box: {
  variant: VoucherVariant;
  isSelected: boolean;
  onSelect: Props["onSelect"];
}) {
  const { variant, isSelected, onSelect } = box;
  return (
    <button
      type="button"
      role="radio"
      aria-checked={isSelected}
      className={styles.option}
      onClick={() => onSelect(variant)}
    >
      <span className={styles.name}>{variant.name}</span>
      <span className={styles.price}>{variant.price?.fullDisplay}</span>
    </button>
  );
});
