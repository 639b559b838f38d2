import { observer } from "mobx-react-lite";
import styles from "./past_status.module.css";

/** Why a voucher can't be used any more, as the service says it. */
export const PastStatus = observer(function PastStatus({ text }: { text: string | undefined }) {
  return <p className={styles.status}>{text}</p>;
});
