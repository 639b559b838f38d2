import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { type CabinClass, cabinKey, cabinLabel } from "#/travel/lists/cabins";
import styles from "./cabin_class_choice.module.css";

interface Props {
  cabin: CabinClass;
  isSelected: boolean;
  onSelect: () => void;
}

export const CabinClassChoice = observer(function CabinClassChoice({ cabin, isSelected, onSelect }: Props) {
  const label = cabinLabel(cabin);
  return (
    <label className={styles.choice} data-chosen={isSelected}>
      <input
        type="radio"
        name="cabin_class"
        aria-label={ownText`Cabin Class Type ${label}`}
        checked={isSelected}
        onChange={onSelect}
      />
      <span className={styles.tile}>
        <AppSvgIcon name={cabinKey(cabin)} size={36} color="neutral1.base" />
      </span>
      <span className={styles.label}>{label}</span>
    </label>
  );
});
