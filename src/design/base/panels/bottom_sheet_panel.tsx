import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor, rem } from "#/design/base/pictures/css_values";
import styles from "./bottom_sheet_panel.module.css";

interface Props {
  /** A colour token. */
  backgroundColor?: string;
  /** Whether the sheet is as high as it may be, whatever it holds. `maxHeight` turns it off. */
  fillContent?: boolean;
  /** What stands in the narrow band at the top, as a rule `<SheetHandle />`. */
  header?: ReactNode;
  contentPadding?: CSSProperties["padding"];
  /** The most height that the content gets, in px. */
  maxHeight?: number;
  children?: ReactNode;
}

/** The content of a sheet. Its header stays in place while the rest scrolls. Opened by `showSheet`. */
export const BottomSheetPanel = observer(function BottomSheetPanel(panel: Props) {
  const { backgroundColor = "neutral1.base", fillContent = true, maxHeight } = panel;
  return (
    <div
      className={styles.panel}
      data-fills={fillContent && maxHeight === undefined}
      style={{ backgroundColor: cssColor(backgroundColor) }}
    >
      <div className={styles.header}>{panel.header}</div>
      <div
        className={styles.content}
        style={{ padding: panel.contentPadding, maxBlockSize: maxHeight && rem(maxHeight) }}
      >
        {panel.children}
      </div>
    </div>
  );
});

/** Shows that a sheet can be dragged. A screen reader says its label, if it has one. */
export const SheetHandle = observer(function SheetHandle({ label }: { label?: string }) {
  return <AppSvgIcon name="bottom_sheet_handle" size={40} label={label} />;
});
