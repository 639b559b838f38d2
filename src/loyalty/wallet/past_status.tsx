import { observer } from "mobx-react-lite";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import styles from "./past_status.module.css";

/** Why a voucher can't be used any more. The service says so in English, whatever people speak. */
export const PastStatus = observer(function PastStatus({ status = "" }: { status: string | undefined }) {
  return (
    <p className={styles.status}>
      {translateOrFallback(`zq_voucher_voucher_${status.toLowerCase()}_label`, status)}
    </p>
  );
});
