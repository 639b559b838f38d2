import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./add_built_in_texts";
import styles from "./add_voucher_button.module.css";

addBuiltInTexts(texts);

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
      <span className={styles.circle} />
    </button>
  );
});
