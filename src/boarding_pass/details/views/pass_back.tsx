import { observer } from "mobx-react-lite";
import { type BoardingPassCardData, maskCardNumber } from "#/boarding_pass/rules/pass_card_data";
import { allianceTierName, hasAllianceTier } from "#/boarding_pass/rules/pass_tiers";
import { textLook } from "#/design/base/tokens/text_look";
import { translate } from "#/toolkit/translations";
import styles from "./pass_back.module.css";

/** The numbers that staff may ask for. */
export const PassBack = observer(function PassBack({ card }: { card: BoardingPassCardData }) {
  return (
    <dl className={styles.rows}>
      {[...rowsOf(card)].map(([label, value]) => (
        <div key={label}>
          <dt style={textLook({ type: "b3bk", color: "neutral2.udark" })}>{label}</dt>
          <dd style={textLook({ type: "h5", color: "primary2.base" })}>
            <bdi>{value || "-"}</bdi>
          </dd>
        </div>
      ))}
    </dl>
  );
});

/** The rows by their labels. Of two labels that read the same, the later one holds. */
function rowsOf(card: BoardingPassCardData): ReadonlyMap<string, string | undefined> {
  const { frequentFlyerNumber = "", tier } = card;
  const rows: [name: string, value: string | undefined, isShown?: boolean][] = [
    ["boarding_pass_card_pnr", card.orderId],
    ["boarding_pass_card_eticket", card.eTicketNumber],
    ["boarding_pass_card_frequent_flyer_id", maskCardNumber(frequentFlyerNumber)],
    ["boarding_pass_alliance_tier", allianceTierName(tier), hasAllianceTier(tier)],
    ["boarding_pass_card_pelora_tier_title", tier, Boolean(frequentFlyerNumber && tier)],
    ["boarding_pass_card_sequence_number", card.sequenceNumber],
  ];
  return new Map(
    rows.filter(([, , isShown = true]) => isShown).map(([name, value]) => [translate(name), value]),
  );
}
