import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { UsedVoucherRedemption } from "#/loyalty/vouchers/records/voucher_use";
import { datedText } from "#/loyalty/vouchers/rules/voucher_texts";
import { SessionManager } from "#/member/session/session_manager";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./code_rows.module.css";
import { copyCode } from "./copy_code";

interface Props {
  redemption: UsedVoucherRedemption;
  /** Where the voucher was used, if a place counted. */
  location: { readonly name: string; readonly count: string } | undefined;
}

const looks: Readonly<Record<string, { readonly icon: string; readonly key: string }>> = {
  VOUCHERCODE: { icon: "img_voucher_code", key: "zq_voucher_revamp_voucher_code_label" },
  URL: { icon: "img_redemption", key: "zq_voucher_revamp_redemption_url_label" },
  CARDNUMBER: { icon: "img_ref_number", key: "zq_voucher_revamp_card_number_label" },
  PIN: { icon: "img_pin_number", key: "zq_voucher_revamp_pin_number_label" },
};

/** Everything that belongs to one copy, to be read or copied. */
export const CodeRows = observer(function CodeRows({ redemption, location }: Props) {
  const { PREF_AIR_FREQ_AIRLINE_1_1: airline = "", USER_ID: id = "" } = SessionManager.profile;
  const { codes = [], expiryDate } = redemption;
  return (
    <dl className={styles.rows}>
      <Row icon="pelora_id" label={translate("pelora_pelora_id")}>
        {`${airline}${id}`}
      </Row>
      {codes.map(({ title = "", value = "" }, place) => {
        const look = looks[title];
        if (!look) return null;
        const isPlace = title === "VOUCHERCODE" && location !== undefined;
        const label = isPlace
          ? translate("zq_voucher_revamp_voucher_count_location", { count: location.count })
          : translate(look.key);
        return (
          <Row
            // biome-ignore lint/suspicious/noArrayIndexKey: two can be alike
            key={place}
            icon={isPlace ? "img_location_black" : look.icon}
            label={label}
            copied={isPlace ? undefined : value}
          >
            {title === "URL" ? (
              <TapArea onTap={() => openInCustomTab(value)}>
                <span className={styles.link}>{value}</span>
              </TapArea>
            ) : isPlace ? (
              location.name
            ) : (
              value
            )}
          </Row>
        );
      })}
      <Row
        icon="img_voucher_expires"
        label={datedText("zq_voucher_revamp_voucher_expired_on_label", expiryDate)}
      />
    </dl>
  );
});

const Row = observer(function Row(row: {
  icon: string;
  label: string;
  copied?: string | undefined;
  children?: ReactNode;
}) {
  const { icon, label, copied = "", children } = row;
  if (!label) return null;
  const canCopy = copied && copied !== translate("zq_vouhcer_revamp_not_applicable");
  return (
    <div className={styles.row}>
      <dt>
        <AppSvgIcon name={icon} size={20} />
        {label}
      </dt>
      {children && (
        <dd>
          {children}
          {canCopy && (
            <TapArea label={ownText`copy ${label}`} onTap={() => copyCode(copied, label)}>
              <AppSvgIcon name="img_copy" size={20} color="primary1.light" />
            </TapArea>
          )}
        </dd>
      )}
    </div>
  );
});
