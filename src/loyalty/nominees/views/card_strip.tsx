import { observer } from "mobx-react-lite";
import { Children, type ReactNode } from "react";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import styles from "./card_strip.module.css";

/** Cards side by side. */
export const CardStrip = observer(function CardStrip({
  label,
  children,
}: {
  label: string;
  children: ReactNode;
}) {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: keys have to scroll it
    <ul className={styles.strip} aria-label={label} tabIndex={0}>
      {Children.map(children, (card) => (
        <li>{card}</li>
      ))}
    </ul>
  );
});

/** What stands in the place of the cards until the first ones are known. */
export const CardStripPlaceholder = observer(function CardStripPlaceholder() {
  return (
    <div className={styles.strip}>
      <ShimmerBox width="85%" height={218} radius={15} />
      <ShimmerBox width="85%" height={218} radius={15} />
    </div>
  );
});
