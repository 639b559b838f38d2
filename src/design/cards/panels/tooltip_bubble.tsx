import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useRef, useState } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { ownText } from "#/toolkit/own_text";
import { OnRootOverlay } from "#/toolkit/root_overlay";
import styles from "./tooltip_bubble.module.css";
import { placeTooltip, type TooltipPlacement } from "./tooltip_placement";

interface Props {
  /** What people tap, as a rule a small icon. */
  target: ReactNode;
  content: ReactNode;
  /** The colour of the bubble, a token. */
  color: string;
}

/** A target that explains itself when it is tapped. */
export const TooltipBubble = observer(function TooltipBubble({ target, content, color }: Props) {
  const button = useRef<HTMLButtonElement>(null);
  const [placement, setPlacement] = useState<TooltipPlacement>();
  const close = () => setPlacement(undefined);
  const open = () => {
    const screen = { width: window.innerWidth, height: window.innerHeight };
    if (button.current) setPlacement(placeTooltip(button.current.getBoundingClientRect(), screen));
  };
  return (
    <>
      <button
        ref={button}
        type="button"
        className={styles.target}
        aria-label={ownText`Tooltip`}
        aria-expanded={placement !== undefined}
        onClick={placement ? close : open}
      >
        {target}
      </button>
      {placement && (
        <OnRootOverlay>
          <div className={styles.layer} data-below={placement.below} style={lookOf(placement, color)}>
            {/* biome-ignore lint/a11y/useKeyWithClickEvents: for the keyboard there is the target */}
            <div role="status" className={styles.bubble} onClick={close}>
              {content}
            </div>
            <span className={styles.arrow} />
          </div>
        </OnRootOverlay>
      )}
    </>
  );
});

const lookOf = ({ top, bottom, shareAtLeft, arrowLeft }: TooltipPlacement, color: string) =>
  ({
    top,
    bottom,
    "--color": cssColor(color),
    "--left": shareAtLeft,
    "--right": 1 - shareAtLeft,
    "--arrow": `${arrowLeft}px`,
    "--room": top === undefined ? `calc(100vh - ${bottom}px)` : `calc(100vh - ${top}px)`,
  }) as CSSProperties;
