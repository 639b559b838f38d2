import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./fare_tag_chip.module.css";

interface Props {
  icon: string;
  /** The token of the chip's colour. */
  colour: string;
  text: string;
}

export const FareTagChip = observer(function FareTagChip({ icon, colour, text }: Props) {
  return (
    <span className={styles.chip} style={{ backgroundColor: cssColor(colour) }}>
      <AppSvgIcon name={icon} size={12} color="neutral1.base" />
      {text}
    </span>
  );
});
