import { observer } from "mobx-react-lite";
import type { KeyboardEvent, ReactNode } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./picker_row.module.css";

/** How the current choice stands out. */
export type CurrentMark = "filled" | "check";

interface Props {
  label: string;
  /** What stands at the end of the row, such as a code. */
  trailing?: ReactNode;
  isCurrent?: boolean;
  mark?: CurrentMark;
  textStyle?: TextLook;
  onPick: () => void;
}

/** One choice in a list. */
export const PickerRow = observer(function PickerRow(row: Props) {
  const { label, trailing, isCurrent = false, mark = "filled" } = row;
  const { textStyle = { type: "b1bk", color: "primary2.base" } } = row;
  const isFilled = isCurrent && mark === "filled";
  return (
    <button
      type="button"
      className={styles.row}
      data-filled={isFilled || undefined}
      aria-current={isCurrent || undefined}
      style={textLook(isFilled ? { ...textStyle, color: "neutral1.base" } : textStyle)}
      onClick={row.onPick}
      onKeyDown={moveByArrows}
    >
      <span className={styles.label}>{label}</span>
      {trailing}
      {isCurrent && mark === "check" && <AppSvgIcon name="ci_ic_check" color="secondary2.base" />}
    </button>
  );
});

const steps: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowUp: -1 };

/** Leads the focus from row to row by the arrow keys, as in any list. */
function moveByArrows(event: KeyboardEvent<HTMLButtonElement>): void {
  const step = steps[event.key];
  if (!step) return;
  event.preventDefault();
  const rows = event.currentTarget.closest("[data-picker-rows], ul")?.querySelectorAll("button") ?? [];
  [...rows][[...rows].indexOf(event.currentTarget) + step]?.focus();
}
