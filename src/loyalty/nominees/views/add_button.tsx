import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./section.module.css";

interface Props {
  /** The key of the button's text. */
  label: string;
  onPress: () => unknown;
}

/** A button that leads to a form for somebody new. */
export const AddButton = observer(function AddButton({ label, onPress }: Props) {
  return (
    <div className={styles.add}>
      <AppSecondaryButton
        label={translate(label)}
        leadingIcon={<AppSvgIcon name="add_blue" color="primary1.base" />}
        padding="15px"
        onPress={onPress}
      />
    </div>
  );
});
