import { observer } from "mobx-react-lite";
import { formatMomentText } from "#/core/dates/date_texts";
import { openLinkTarget } from "#/core/link_target";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { GreyscaleView } from "#/design/cards/content/greyscale_view";
import type { MyVoucherV1Item } from "#/loyalty/vouchers/records/earlier_vouchers";
import { datedText } from "#/loyalty/vouchers/rules/voucher_texts";
import { FoldedText } from "#/loyalty/vouchers/views/folded_text";
import { VoucherPicture } from "#/loyalty/vouchers/views/voucher_picture";
import { trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { copyCode } from "#/loyalty/wallet/codes/copy_code";
import { useCloseAtSignOut } from "#/member/session/use_close_at_sign_out";
import { ownText } from "#/toolkit/own_text";
import type { ArgumentsOf } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import styles from "./voucher_redeem_page.module.css";
import { buildSections, type VoucherSection, type ZQVoucherRedeemedSection } from "./voucher_sections";

const ROUTE = "/zqvoucher_redeem_page";

/** How the service writes that there is no PIN, blanks included. */
const NO_PIN = "Not Applicable   ";

const looks: Readonly<Record<ZQVoucherRedeemedSection, readonly [icon: string, key: string]>> = {
  voucherCode: ["img_voucher_code", "zq_voucher_voucher_code_label"],
  cardNumber: ["img_ref_number", "zq_voucher_card_number_label"],
  pinNumber: ["img_pin_number", "zq_voucher_pin_number_label"],
  redemptionURL: ["img_redemption", "zq_voucher_redemption_url_label"],
  referenceNumber: ["img_ref_number", "zq_voucher_reference_number_label"],
};

/** A voucher of the older shop that was used, with its codes for the till. */
export default observer(function VoucherRedeemPage({
  past_voucher: voucher = {},
}: ArgumentsOf<"/zqvoucher_redeem_page">) {
  useCloseAtSignOut();
  const isPast = Boolean(voucher.voucherStatus);
  const usedAt = formatMomentText(voucher.redeemedDate, "d MMM yyyy, HH:mm");
  const campaignEnd = datedText("zq_voucher_campaign_expired_label", voucher.campaignEndDate);
  const expiry = datedText("zq_voucher_voucher_expired_on_label", voucher.expiryDate);
  return (
    <AppPage title={translate("zq_voucher_used_title")}>
      <div className={styles.card} data-past={isPast}>
        <div className={styles.head}>
          <div className={styles.picture}>
            <GreyscaleView greyscale={isPast}>
              <VoucherPicture url={voucher.voucherIcon ?? ""} />
            </GreyscaleView>
          </div>
          <div>
            <h2>{voucher.programName}</h2>
            {usedAt && <p>{translate("zq_voucher_used_on_date_label", { date: usedAt })}</p>}
          </div>
        </div>
        {isPast ? <Stamp status={voucher.voucherStatus} /> : <TillPictures voucher={voucher} />}
      </div>
      <div className={styles.details}>
        {campaignEnd && !isPast && <Line icon="img_voucher_expires" text={campaignEnd} />}
        {buildSections(voucher).map((section) => (
          <Section key={section.section} {...section} />
        ))}
        {expiry && <Line icon="img_voucher_expires" text={expiry} />}
        <FoldedText title={translate("zq_voucher_term_condition_label")} text={voucher.termsAndCond} />
      </div>
    </AppPage>
  );
});

const Stamp = observer(function Stamp({ status }: { status: string | undefined }) {
  const kind = status === "Redeemed" ? "used" : "expired";
  return (
    <div className={styles.codes}>
      <AppSvgIcon
        name={`img_stamp_${kind}`}
        size={150}
        label={kind === "used" ? ownText`used` : ownText`expired`}
      />
    </div>
  );
});

/** The codes for the till, which the service draws in this shop. */
const TillPictures = observer(function TillPictures({ voucher }: { voucher: MyVoucherV1Item }) {
  const { qrCodeImage, barCodeImage, voucherCode = "", pinCode = "" } = voucher;
  const copied = voucherCode || (pinCode === NO_PIN ? "" : pinCode);
  const copy = () => {
    const key = voucherCode ? "zq_voucher_voucher_code_label" : "zq_voucher_pin_number_label";
    void copyCode(copied, translate(key));
    trackVoucherTap(voucherCode ? "Copy Voucher Code Text" : "Copy Pin Code Text", ROUTE);
  };
  return (
    <div className={styles.codes}>
      {qrCodeImage && <AppImage source={qrCodeImage} width={200} height={200} label={voucherCode} />}
      {barCodeImage && <AppImage source={barCodeImage} width={280} height={65} label={voucherCode} />}
      {copied && (
        <TapArea onTap={copy}>
          <span className={styles.copy}>{translate("zq_voucher_tap_to_copy_label")}</span>
        </TapArea>
      )}
    </div>
  );
});

const Line = observer(function Line({ icon, text }: { icon: string; text: string }) {
  return (
    <p className={styles.line}>
      <AppSvgIcon name={icon} size={20} />
      {text}
    </p>
  );
});

const Section = observer(function Section({ section, value }: VoucherSection) {
  const [icon, key] = looks[section];
  const label = translate(key);
  const isLink = section === "redemptionURL";
  const act = () => {
    if (isLink) void openLinkTarget(value);
    else void copyCode(value, label);
    trackVoucherTap(isLink ? "In-app Web View" : `Copy ${label} Text`, ROUTE);
  };
  return (
    <div className={styles.section}>
      <Line icon={icon} text={label} />
      <p className={styles.value}>
        {value}
        {value !== NO_PIN && (
          <TapArea label={isLink ? label : ownText`copy ${label}`} onTap={act}>
            <AppSvgIcon name={isLink ? "img_link" : "img_copy"} size={20} color="primary1.light" />
          </TapArea>
        )}
      </p>
    </div>
  );
});
