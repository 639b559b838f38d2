import { observer } from "mobx-react-lite";
import { navigator } from "../../../toolkit/navigator";
import { TapArea } from "../buttons/tap_area";
import { AppSvgIcon } from "../pictures/app_svg_icon";
import styles from "./toolbar_back_button.module.css";

interface Props {
  /** The title of the page that it leaves. */
  title: string;
  /** In place of what the back key does. */
  onPress?: () => unknown;
}

export const ToolbarBackButton = observer(function ToolbarBackButton({ title, onPress }: Props) {
  return (
    <TapArea label={`go back from ${title}`} onTap={onPress ?? (() => navigator.back())}>
      <span className={styles.box}>
        <AppSvgIcon name="chevron_left" size={24} color="neutral1.base" className={styles.icon} />
      </span>
    </TapArea>
  );
});
