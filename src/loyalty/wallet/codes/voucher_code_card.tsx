import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BarcodeView, warmBarcodes } from "#/design/cards/content/barcode_view";
import { QrCodeView, warmQrCodes } from "#/design/cards/content/qr_code_view";
import type { UsedVoucherRedemption, ZQVoucherStatus } from "#/loyalty/vouchers/records/voucher_use";
import { ownText } from "#/toolkit/own_text";
import { whenQuiet } from "#/toolkit/quiet_work";
import { translate } from "#/toolkit/translations";
import { copyCode } from "./copy_code";
import { tillCodeOf } from "./redeemed_voucher";
import styles from "./voucher_code_card.module.css";

/** How much page and card leave free on both sides of the codes, in px. */
const BESIDE_CODES = 2 * (20 + 12);

// The modules that draw codes come before a voucher's own codes do.
whenQuiet(warmQrCodes);
whenQuiet(warmBarcodes);

interface Props {
  redemption: UsedVoucherRedemption;
  /** The copy's place among all copies. */
  place: number;
  total: number;
  status: ZQVoucherStatus | undefined;
}

/** What the till scans for one copy of a voucher. */
export const VoucherCodeCard = observer(function VoucherCodeCard(card: Props) {
  const { redemption, place, total, status } = card;
  const { text, isLink, copied } = tillCodeOf(redemption, translate("zq_vouhcer_revamp_not_applicable"));
  const isPast = status !== undefined;
  return (
    <section className={styles.page} aria-label={ownText`${place + 1} of ${total}`}>
      <div className={styles.card}>
        {total > 1 && !isPast && <p className={styles.count}>{ownText`${place + 1} of ${total}`}</p>}
        {isPast && (
          <AppSvgIcon
            name={`img_stamp_${status}`}
            size={75}
            label={status === "used" ? ownText`used` : ownText`expired`}
            className={styles.stamp}
          />
        )}
        <div className={styles.code}>
          <QrCodeView text={text} size={isPast ? 100 : isLink ? 200 : 140} label={text} mark="zq_icon_qr" />
          {!isLink && text && (
            <>
              <BarcodeView text={text} width={205} margins={BESIDE_CODES} height={65} label={text} />
              <p>{text}</p>
            </>
          )}
        </div>
        {!isPast && copied && (
          <TapArea onTap={() => copyCode(copied.text, translate(copied.key))}>
            <span className={styles.copy}>{translate("zq_voucher_revamp_tap_to_copy_label")}</span>
          </TapArea>
        )}
      </div>
    </section>
  );
});
