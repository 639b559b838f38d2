import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./price_badge.module.css";

/** A badge that says what is special about a price. */
export const PriceBadge = observer(function PriceBadge(badge: { icon: string; color: string; text: string }) {
  const { icon, color, text } = badge;
  return (
    <span className={styles.badge} style={{ "--color": cssColor(color) } as CSSProperties}>
      <AppSvgIcon name={icon} color={color} size={16} />
      {text}
    </span>
  );
});

/** The badge with the promotion code that makes a price cheaper. */
export const DiscountBadge = observer(function DiscountBadge({ code }: { code: string }) {
  return <PriceBadge icon="ic_discount_tags" color="secondary2.base" text={code} />;
});
