import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { translate } from "../../../toolkit/translations";
import { TapArea } from "../../base/buttons/tap_area";
import { AppSvgIcon } from "../../base/pictures/app_svg_icon";

interface Props {
  isEmpty: boolean;
  onClear: () => void;
  suffixIcon?: ReactNode;
  alwaysShowSuffix?: boolean;
  trailing?: ReactNode;
  searchMode?: boolean;
}

/** What stands at the end of a text field. */
export const FieldSuffix = observer(function FieldSuffix(suffix: Props) {
  const { isEmpty, suffixIcon, alwaysShowSuffix, searchMode } = suffix;
  if (searchMode) {
    if (isEmpty && !alwaysShowSuffix) return null;
    return (
      <TapArea label={translate("form_field_clear")} onTap={suffix.onClear}>
        {suffixIcon ?? <AppSvgIcon name="circle_xmark" color="primary1.base" />}
      </TapArea>
    );
  }
  if (suffixIcon) return isEmpty || alwaysShowSuffix ? suffixIcon : null;
  return suffix.trailing;
});
