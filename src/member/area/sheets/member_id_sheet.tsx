import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { DottedLine } from "#/design/base/drawing/dotted_line";
import { BarcodeView } from "#/design/cards/content/barcode_view";
import { QrCodeView } from "#/design/cards/content/qr_code_view";
import { trackAreaTap } from "#/member/area/member_web_pages";
import { buildMemberCardData, buildTierCardDisplay } from "#/member/area/rules/member_card";
import { SessionManager } from "#/member/session/session_manager";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./member_id_sheet.module.css";

/** Shows the member's codes to the scanners of lounges and counters. All of it is on the phone. */
export async function showMemberId(): Promise<void> {
  trackAreaTap("Show Large Pelora ID QR & Barcode");
  await showSheet<never>(() => <MemberIdSheet />, { label: translate("pelora_pelora_id") });
}

const MemberIdSheet = observer(function MemberIdSheet() {
  const { profile } = SessionManager;
  const { cardNumber, name, memberSinceYear } = buildMemberCardData(profile);
  const ground = resolveResourcePath(buildTierCardDisplay(profile).qrCardImage);
  return (
    <div className={styles.sheet}>
      <div className={styles.card} style={{ backgroundImage: `url(${JSON.stringify(ground)})` }}>
        <div className={styles.codes}>
          <BarcodeView text={cardNumber} width={232} height={69} label={ownText`barcode ${cardNumber}`} />
          <span>{cardNumber}</span>
          <DottedLine color="#626e7c" />
          <QrCodeView text={cardNumber} size={216} label={ownText`qr code ${cardNumber}`} />
          <span>{name}</span>
        </div>
        <dl className={styles.facts}>
          <div>
            <dt>{translate("pelora_pelora_id")}</dt>
            <dd>{cardNumber}</dd>
          </div>
          <div>
            <dt>{translate("pelora_member_since")}</dt>
            <dd>{memberSinceYear}</dd>
          </div>
        </dl>
      </div>
    </div>
  );
});
