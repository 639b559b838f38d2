import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { backButtonTaps } from "./back_button_taps";
import styles from "./toolbar_back_button.module.css";

interface Props {
  /** The title of the page that people leave. */
  title: string;
  /** What a tap does in place of what the back key does. The tap isn't tracked then: that is left to the page, too. */
  onPress?: () => unknown;
}

export const ToolbarBackButton = observer(function ToolbarBackButton({ title, onPress }: Props) {
  const page = useEntry();
  const goBack = () => {
    backButtonTaps.tell(page);
    appNavigator.back();
  };
  return (
    <TapArea label={ownText`go back from ${title}`} onTap={onPress ?? goBack}>
      <span className={styles.box}>
        <AppSvgIcon name="chevron_left" size={24} color="neutral1.base" className={styles.icon} />
      </span>
    </TapArea>
  );
});
