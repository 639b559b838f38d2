import { observer } from "mobx-react-lite";
import { useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { maintenanceActive } from "#/core/config/maintenance";
import { usePress } from "#/design/base/buttons/use_press";
import { AppImage } from "#/design/base/pictures/app_image";
import { QrCodeView } from "#/design/cards/content/qr_code_view";
import { buildMemberCardData, buildTierCardDisplay } from "#/member/area/rules/member_card";
import { SessionManager } from "#/member/session/session_manager";
import { loadOnce } from "#/toolkit/load_once";
import { ownText } from "#/toolkit/own_text";
import { currentLocale, translate } from "#/toolkit/translations";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";
import styles from "./digital_member_card.module.css";

const loadMemberId = loadOnce(() => import("#/member/area/sheets/member_id_sheet"));

/** The member's card. It opens the codes that scanners read. */
export const DigitalMemberCard = observer(function DigitalMemberCard() {
  const { profile } = SessionManager;
  const { cardNumber, memberSinceYear, cardValidTill } = buildMemberCardData(profile);
  const { cardImageUrl } = buildTierCardDisplay(profile);
  const isClosed = maintenanceActive();
  const [loaded, setLoaded] = useState<string>();
  const isLoaded = loaded === cardImageUrl && !isClosed;
  const { press } = usePress(async () => (await loadMemberId()).showMemberId());
  useIdleFetch(loadMemberId);
  const placeholder = (
    <AppImage
      source={resolveResourcePath("pelora_card_placeholder.webp")}
      width="100%"
      height="100%"
      fit="cover"
    />
  );
  return (
    <button
      type="button"
      className={styles.card}
      aria-label={ownText`Pelora Card ${cardNumber}`}
      disabled={isClosed}
      onClick={press}
    >
      <span className={styles.picture}>
        {isClosed ? (
          placeholder
        ) : (
          <AppImage
            source={cardImageUrl}
            width="100%"
            height="100%"
            fit="cover"
            placeholder={placeholder}
            fallbackView={placeholder}
            onLoaded={() => setLoaded(cardImageUrl)}
          />
        )}
      </span>
      <span className={styles.content}>
        {isLoaded && cardNumber && <QrCodeView text={cardNumber} size={44} label={ownText`qr code`} />}
        <span className={styles.number}>{cardNumber}</span>
        <span className={styles.facts}>
          <CardFact label={["pelora_card_member", "pelora_card_since"]} value={memberSinceYear} />
          {isLoaded && cardValidTill && (
            <CardFact label={["pelora_card_valid", "pelora_card_till"]} value={cardValidTill} />
          )}
        </span>
      </span>
    </button>
  );
});

const CardFact = observer(function CardFact(fact: { label: readonly string[]; value: string }) {
  return (
    <span>
      {titleOf(fact.label.map((key) => translate(key)))}
      <b>{fact.value}</b>
    </span>
  );
});

/** Writes a title such as "Member Since". Only English begins each word with a capital: "Membre depuis". */
function titleOf(words: readonly string[]): string {
  if (currentLocale().startsWith("en")) return words.map(capitalised).join(" ");
  return capitalised(words.join(" "));
}

const capitalised = (text: string): string => text.slice(0, 1).toUpperCase() + text.slice(1).toLowerCase();
