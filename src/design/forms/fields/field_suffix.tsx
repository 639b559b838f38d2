import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import styles from "./field_suffix.module.css";

interface Props {
  isEmpty: boolean;
  suffixIcon?: ReactNode;
  alwaysShowSuffix?: boolean;
  trailing?: ReactNode;
  /** Clears the field, and makes the suffix the button for that. */
  onClear?: () => void;
}

/** What stands at the end of a text field. */
export const FieldSuffix = observer(function FieldSuffix(suffix: Props) {
  const { isEmpty, suffixIcon, alwaysShowSuffix = false, onClear } = suffix;
  if (onClear) {
    // The button is there from the start: to build it would hold up the first letter.
    return (
      <span className={styles.clear} data-hidden={isEmpty} data-always={alwaysShowSuffix}>
        <TapArea label={ownText`Clear`} onTap={onClear}>
          {suffixIcon ?? <AppSvgIcon name="circle_xmark" color="primary1.base" />}
        </TapArea>
      </span>
    );
  }
  if (suffixIcon) return isEmpty || alwaysShowSuffix ? suffixIcon : null;
  return suffix.trailing;
});
