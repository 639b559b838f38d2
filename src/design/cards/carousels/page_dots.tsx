import { type CSSProperties, memo, type ReactNode } from "react";
import { cssColor, rem } from "#/design/base/pictures/css_values";
import styles from "./page_dots.module.css";

interface Props {
  currentIndex: number;
  count: number;
  /** Colours are token names. */
  activeInnerColour: string;
  activeOuterColour?: string;
  inactiveColour: string;
  /** What stands in place of the ring of the current page. */
  activeView?: ReactNode;
  /** The height of the row in px. */
  height?: number;
  gap?: number;
  /** Leads to the page whose dot was tapped. With a keyboard, the pages themselves can be reached. */
  onSelect?: (index: number) => void;
}

/** Which of several pages is in sight. For a screen reader, the pages themselves tell. */
export const PageDots = memo(function PageDots(dots: Props) {
  const { currentIndex, count, inactiveColour, activeOuterColour = inactiveColour, activeView } = dots;
  const { onSelect } = dots;
  const look = {
    "--inner": cssColor(dots.activeInnerColour),
    "--outer": cssColor(activeOuterColour),
    "--inactive": cssColor(inactiveColour),
    minBlockSize: rem(dots.height ?? 8),
    gap: rem(dots.gap ?? 1),
  } as CSSProperties;
  return (
    <div className={styles.dots} style={look} aria-hidden>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <span key={place} className={styles.dot} data-current={place === currentIndex}>
          <span className={activeView ? styles.view : styles.ring}>{activeView}</span>
          {onSelect && (
            <button type="button" tabIndex={-1} className={styles.target} onClick={() => onSelect(place)} />
          )}
        </span>
      ))}
    </div>
  );
});
