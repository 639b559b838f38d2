import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { cssColor } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { useTitleId } from "#/toolkit/entry_context";
import styles from "./badge_header_bar.module.css";

interface Props {
  leadingIcon?: ReactNode;
  onLeadingTap?: () => unknown;
  /** What a screen reader says for the icon. */
  leadingLabel?: string;
  /** The logo or the title. It names the page. */
  middle?: ReactNode;
  trailingIcon?: ReactNode;
  onTrailingTap?: () => unknown;
  trailingLabel?: string;
  /** The text on the icon at the end, such as a number of new messages. */
  badgeText?: string;
  badgeTextStyle?: TextLook;
  badgeColor?: string;
  backgroundColor?: string;
  /** How deep the shadow of the bar is, in px. */
  elevation?: number;
}

/** The bar of the home page and the menu. */
export const BadgeHeaderBar = observer(function BadgeHeaderBar(bar: Props) {
  const { badgeText, badgeTextStyle, badgeColor = "transparent", backgroundColor, elevation = 0 } = bar;
  return (
    <header
      className={styles.bar}
      style={{
        backgroundColor: backgroundColor && cssColor(backgroundColor),
        boxShadow: elevation ? `0 ${elevation / 2}px ${elevation * 2}px rgb(0 0 0 / 16%)` : undefined,
      }}
    >
      <BarButton label={bar.leadingLabel} onTap={bar.leadingIcon ? bar.onLeadingTap : undefined}>
        <span className={styles.leading}>{bar.leadingIcon}</span>
      </BarButton>
      <h1 id={useTitleId()} className={styles.middle}>
        {bar.middle}
      </h1>
      <BarButton
        label={[bar.trailingLabel, badgeText].filter(Boolean).join(" ")}
        onTap={bar.trailingIcon ? bar.onTrailingTap : undefined}
      >
        <span className={styles.trailing} data-badged={Boolean(badgeText)}>
          {bar.trailingIcon}
          {badgeText && (
            <span
              className={styles.badge}
              style={{
                ...(badgeTextStyle && textLook(badgeTextStyle)),
                backgroundColor: cssColor(badgeColor),
              }}
            >
              {badgeText}
            </span>
          )}
        </span>
      </BarButton>
    </header>
  );
});

const BarButton = observer(function BarButton(button: {
  label?: string;
  onTap?: () => unknown;
  children: ReactNode;
}) {
  const { label, onTap, children } = button;
  if (!onTap) return children;
  return (
    <TapArea label={label || undefined} onTap={onTap}>
      {children}
    </TapArea>
  );
});
