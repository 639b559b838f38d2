import { type CSSProperties, memo, type ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { holdPicture } from "#/design/base/pictures/held_pictures";
import { lineLimit, type TextLook, textLook } from "#/design/base/tokens/text_look";
import { useTitleId } from "#/toolkit/entry_context";
import styles from "./app_toolbar.module.css";

interface Props {
  title?: string;
  titleStyle?: TextLook;
  titleMaxLines?: number;
  /** What stands in place of the title text. */
  titleControl?: ReactNode;
  /** The control at the start of the bar, as a rule `<ToolbarBackButton />`. */
  leading?: ReactNode;
  /** What lies behind the bar, in place of the toolbar's picture. */
  background?: ReactNode;
  /** What stands below the title. */
  bottom?: ReactNode;
  /** How much higher than usual the bar is, in px. */
  extraHeight?: number;
  /** Whether there is more room at the end, at the cost of the title. */
  wideTrailing?: boolean;
  trailing?: ReactNode;
  onTrailingTap?: () => unknown;
  /** What a screen reader says for `trailing`. */
  trailingLabel?: string;
  /** What stands in place of everything at the end of the bar. */
  trailingArea?: ReactNode;
  /** What lies behind the title, such as a logo. */
  titleBandOverlay?: ReactNode;
}

/** The bar at the top of a page, below the status bar. Its title names the page. */
export const AppToolbar = memo(function AppToolbar(bar: Props) {
  const { titleStyle = { type: "h4", color: "neutral1.base" }, wideTrailing, extraHeight = 0 } = bar;
  return (
    <header className={styles.bar} style={{ "--extra-height": `${extraHeight}px` } as CSSProperties}>
      <div className={styles.background}>{bar.background ?? <ToolbarBackground />}</div>
      <div className={styles.band} data-wide-trailing={wideTrailing}>
        {bar.titleBandOverlay && <div className={styles.overlay}>{bar.titleBandOverlay}</div>}
        <div className={styles.leading}>{bar.leading}</div>
        <h1 id={useTitleId()} className={styles.title} style={textLook(titleStyle)}>
          {bar.titleControl ?? <span style={lineLimit(bar.titleMaxLines ?? 2, "ellipsis")}>{bar.title}</span>}
        </h1>
        <div className={styles.trailing}>{bar.trailingArea ?? <Trailing {...bar} />}</div>
      </div>
      {bar.bottom}
    </header>
  );
});

const Trailing = memo(function Trailing({ trailing, onTrailingTap, trailingLabel }: Props) {
  if (!trailing || !onTrailingTap) return trailing;
  return (
    <TapArea label={trailingLabel} onTap={onTrailingTap}>
      {trailing}
    </TapArea>
  );
});

const BACKGROUND = "toolbar_bg.webp";
holdPicture(BACKGROUND);

const ToolbarBackground = memo(function ToolbarBackground() {
  return <img src={resolveResourcePath(BACKGROUND)} alt="" draggable={false} />;
});
