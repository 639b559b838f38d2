import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ask } from "#/design/base/panels/ask";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./clear_selection.module.css";

interface Props {
  /** Keys of the texts with which people are asked first. */
  titleKey: string;
  messageKey: string;
  /** Takes back the choices. Without it, nothing is chosen. */
  onClear: (() => void) | undefined;
}

/** The button that takes back everything that is chosen, once people have said that they are sure. */
export const ClearSelection = observer(function ClearSelection({ titleKey, messageKey, onClear }: Props) {
  const label = translate("booking_clear_selection");
  const clear = async () => {
    const isSure = await ask({
      title: translate(titleKey),
      message: translate(messageKey),
      yes: translate("alert_positive"),
      no: translate("alert_negative"),
    });
    if (isSure) onClear?.();
  };
  return (
    <div className={styles.clear} data-resting={!onClear}>
      <TapArea label={ownText`Clear Selection of ${label}`} onTap={onClear && clear}>
        {label}
      </TapArea>
    </div>
  );
});
