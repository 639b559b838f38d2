import { observer } from "mobx-react-lite";
import { orderPayments } from "#/booking/engine/order_payments";
import { doubtEncounters } from "#/booking/shared/errors/payment_doubt";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { translate } from "#/toolkit/translations";
import styles from "./payment_notice.module.css";

/**
 * The notice that nobody knows yet whether people have paid, for as long as that holds. The pages in `payment_doubt.ts` have
 * it.
 */
export const PaymentNotice = observer(function PaymentNotice() {
  const { hasDoubt } = orderPayments;
  const place = useScrollToError(hasDoubt ? doubtEncounters.get() : undefined);
  if (!hasDoubt) return null;
  return (
    <div ref={place} className={styles.notice}>
      <NoticeBox
        type={NoticeType.error}
        title={translate("booking_payment_unknown")}
        message={translate("booking_payment_unknown_desc")}
      />
    </div>
  );
});
