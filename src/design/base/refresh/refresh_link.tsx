import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import type { Press } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./refresh_link.module.css";

interface Props {
  /** What a screen reader says, where a page has several. */
  label?: string;
  onTap: Press;
}

/** A link below what couldn't be loaded, which asks for just that again. */
export const RefreshLink = observer(function RefreshLink({ label, onTap }: Props) {
  return (
    <div className={styles.place}>
      <TapArea label={label} onTap={onTap}>
        <span className={styles.link}>
          <AppSvgIcon name="icon_reset" size={20} color="primary1.base" />
          {translate("check_in_journey_refresh")}
        </span>
      </TapArea>
    </div>
  );
});
