import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./add_voucher_button.module.css";

/** The round plus of a card. */
export const AddVoucherButton = observer(function AddVoucherButton({
  name,
  onAdd,
}: {
  name: string;
  onAdd: () => unknown;
}) {
  const { busy, press } = usePress(onAdd);
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={translate("zq_voucher_revamp_add_label", { name })}
      aria-disabled={busy || undefined}
      onClick={press}
    >
      <span className={styles.circle}>
        <AppSvgIcon name="add" size={14} color="neutral1.base" />
      </span>
    </button>
  );
});
