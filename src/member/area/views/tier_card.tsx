import { observer } from "mobx-react-lite";
import { openLinkTarget } from "#/core/link_target";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { buildTierCardDisplay } from "#/member/area/rules/member_card";
import { formatPoints, readNumber } from "#/member/area/rules/point_texts";
import { type PeloraAllianceTier, type PeloraTierLevel, parseAllianceTier } from "#/member/area/rules/tiers";
import { explainPlatinumBalance } from "#/member/area/sheets/explanations";
import { buildQuickMenuModules } from "#/member/features/menu_modules";
import { SessionManager } from "#/member/session/session_manager";
import { translate } from "#/toolkit/translations";
import styles from "./tier_card.module.css";

const tierColors: Readonly<Record<PeloraTierLevel, string>> = {
  blue: "primary1.light",
  silver: "neutral2.udark",
  gold: "secondary3.base",
  platinum: "primary2.base",
};

const allianceColors: Readonly<Record<PeloraAllianceTier, string>> = {
  amber: "semantic4.base",
  vuzududu: "primary1.light",
  jade: "secondary2.light",
};

/** The points that can be spent, those of a lifetime, and the tiers here and in the alliance. */
export const TierCard = observer(function TierCard() {
  const { profile } = SessionManager;
  const { tier, tierName } = buildTierCardDisplay(profile);
  const balance = formatPoints(profile.award);
  const allianceTier = parseAllianceTier(profile.allianceTier);
  return (
    <section className={styles.card}>
      <div className={styles.balance}>
        {balance && <PointsCaption caption={translate("pelora_point_balance_title")} value={balance} />}
        <ClaimPointsChip />
      </div>
      {(readNumber(profile.lifetimePoints) ?? 0) > 0 && (
        <div>
          <TapArea onTap={explainPlatinumBalance}>
            <PointsCaption
              caption={translate("pelora_point_lifetime_balance_title")}
              value={formatPoints(profile.lifetimePoints)}
              hasInfo
            />
          </TapArea>
        </div>
      )}
      <div className={styles.tiers}>
        <p>
          {translate("pelora_tier_title")}
          <strong style={{ color: cssColor(tierColors[tier]) }}>{tierName}</strong>
        </p>
        {allianceTier && (
          <p>
            <span>
              <b>{translate("pelora_alliancetier_first")}</b>
              {translate("pelora_alliancetier_second")} <b>{translate("pelora_alliancetier_tier")}</b>
            </span>
            <em style={{ background: cssColor(allianceColors[allianceTier]) }}>
              {translate(`alliance_tier_${allianceTier}`)}
            </em>
          </p>
        )}
      </div>
    </section>
  );
});

const PointsCaption = observer(function PointsCaption(points: {
  caption: string;
  value: string;
  hasInfo?: boolean;
}) {
  return (
    <span className={styles.points}>
      <span>
        {points.caption}
        {points.hasInfo && <AppSvgIcon name="icon_info" size={15} color="primary1.base" />}
      </span>
      <b>{points.value}</b>
    </span>
  );
});

/** The way to claim missing points. It leads where the side menu's entry does. */
const ClaimPointsChip = observer(function ClaimPointsChip() {
  const entry = buildQuickMenuModules("menuGroups", "side")
    .find(({ key }) => key === "my_account")
    ?.modules.find(({ id }) => id === "claim_missing_points");
  const title = translate("claim_missing_points_title");
  if (!entry?.navigate) return null;
  const { navigate } = entry;
  return (
    <TapArea onTap={() => openLinkTarget(navigate, { title })}>
      <span className={styles.chip}>
        {title}
        <AppSvgIcon name="arrow-up-right-from-square" size={12} color="neutral1.base" />
      </span>
    </TapArea>
  );
});
