import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";

interface Props {
  kind: "minus" | "plus";
  /** The button's name for screen readers. */
  label: string;
  /** Takes the step. Without it, this is as far as it goes. */
  onTap: (() => void) | undefined;
  /** The button's size in px. */
  size?: number;
}

/** The button that takes a step away from an amount, or adds one. It keeps the focus at the last step. */
export const StepButton = observer(function StepButton({ kind, label, onTap, size = 24 }: Props) {
  return (
    <TapArea label={label} onTap={onTap}>
      <AppSvgIcon
        name={`booking-circle-${kind}`}
        size={size}
        color={onTap ? "primary1.base" : "neutral2.dark"}
      />
    </TapArea>
  );
});
