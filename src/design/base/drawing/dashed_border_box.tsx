import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./dashed_border_box.module.css";

interface Props {
  children: ReactNode;
  /** A token, or what styles take. */
  colour: string;
  /** The radius of the corners in px. */
  radius?: number;
  /** The room between the outline and the content. */
  padding: CSSProperties["padding"];
  strokeWidth?: number;
  /** The lengths of the dashes and gaps by turns, in px. */
  dashPattern?: readonly number[];
}

/** A box with a dashed outline. The browser's own dashed border lets no one choose its dashes. */
export const DashedBorderBox = observer(function DashedBorderBox(box: Props) {
  const { colour, radius = 0, strokeWidth = 1, dashPattern = [3, 1] } = box;
  return (
    <div className={styles.box} style={{ padding: box.padding }}>
      <svg aria-hidden="true">
        <rect
          width="100%"
          height="100%"
          rx={radius}
          stroke={cssColor(colour)}
          strokeWidth={strokeWidth}
          strokeDasharray={dashPattern.join(" ")}
        />
      </svg>
      {box.children}
    </div>
  );
});
