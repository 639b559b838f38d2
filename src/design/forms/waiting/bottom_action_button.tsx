import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import type { Press } from "#/design/base/buttons/use_press";
import type { TextLook } from "#/design/base/tokens/text_look";
import { BusyBox } from "./busy_box";

interface Props {
  label: string;
  labelStyle?: TextLook;
  enabled: boolean;
  /** Whether the page works. The loading animation stands in for the button meanwhile. */
  loading: boolean;
  onPressed: Press;
}

/** The main action at the foot of a page. */
export const BottomActionButton = observer(function BottomActionButton(action: Props) {
  return (
    <BusyBox isBusy={action.loading}>
      <AppButton
        label={action.label}
        labelStyle={action.labelStyle}
        width="100%"
        padding="15px"
        onPress={action.enabled ? action.onPressed : undefined}
      />
    </BusyBox>
  );
});
