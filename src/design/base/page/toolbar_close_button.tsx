import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import type { Press } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";

interface Props {
  label?: string;
  /** What a tap does in place of what the back key does. */
  onPress?: Press;
}

/** The cross in the bar of a page. Tracking its taps is left to the page. */
export const ToolbarCloseButton = observer(function ToolbarCloseButton({
  label = ownText`close`,
  onPress,
}: Props) {
  return (
    <TapArea label={label} onTap={onPress ?? (() => appNavigator.back())}>
      <AppSvgIcon name="icon_close" color="neutral1.base" />
    </TapArea>
  );
});
