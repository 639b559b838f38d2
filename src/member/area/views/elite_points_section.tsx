import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { openMidTierBooster } from "#/member/area/member_web_pages";
import { findCoBrandTexts } from "#/member/area/rules/co_brand_texts";
import { shownTier } from "#/member/area/rules/member_card";
import { readWholeNumber } from "#/member/area/rules/point_texts";
import {
  buildTierProgressText,
  tierProgressSteps,
  totalElitePoints,
} from "#/member/area/rules/tier_progress";
import {
  explainCarriedForward,
  explainCoBrandCard,
  explainPeloraMoney,
} from "#/member/area/sheets/explanations";
import { showTierBenefits } from "#/member/area/sheets/tier_benefits_sheet";
import { getMemberFeature } from "#/member/features/member_feature";
import { SessionManager } from "#/member/session/session_manager";
import { translate } from "#/toolkit/translations";
import styles from "./elite_points_section.module.css";
import { TierProgressBar } from "./tier_progress_bar";

/** How the member's elite points add up, and what they are still good for. */
export const ElitePointsSection = observer(function ElitePointsSection() {
  const { profile } = SessionManager;
  const carriesForward = getMemberFeature("tep_carry_forward") !== undefined;
  const total = totalElitePoints(profile, carriesForward);
  const notice = buildTierProgressText(profile, carriesForward);
  return (
    <section className={styles.section}>
      <h2>{translate("pelora_elite_point_summary_title")}</h2>
      <div className={styles.chips}>
        <CoBrandChip />
        <InfoChip
          icon="pelora_money_icon"
          label={translate("pelora_money_caps_title")}
          onTap={explainPeloraMoney}
        />
      </div>
      <TierProgressBar total={total} steps={tierProgressSteps(profile)} tier={shownTier(profile)} />
      <InfoLabelRow label={translate("pelora_total_collected_points_title")}>{total}</InfoLabelRow>
      <InfoLabelRow label={translate("pelora_earned_as_today_title")}>
        {readWholeNumber(profile.eliteMiles) ?? 0}
      </InfoLabelRow>
      <InfoLabelRow
        label={translate("pelora_elite_points_carried_forward_title")}
        onHelp={explainCarriedForward}
      >
        {profile.tepCarryForwardAmount || "0"}
      </InfoLabelRow>
      {notice && (
        <div className={styles.notice}>
          <LinkedText {...notice} />
        </div>
      )}
      <div className={styles.links}>
        <TapArea onTap={showTierBenefits}>
          <span>
            {translate("pelora_view_status_benefits_title")}
            <AppSvgIcon name="angle_right" size={12} color="currentColor" className={styles.onwards} />
          </span>
        </TapArea>
        <TapArea onTap={openMidTierBooster}>
          <span>
            {translate("pelora_mid_tier_booster")}
            <AppSvgIcon name="hyperlink_blue" size={12} color="currentColor" />
          </span>
        </TapArea>
      </div>
    </section>
  );
});

const CoBrandChip = observer(function CoBrandChip() {
  const texts = findCoBrandTexts(SessionManager.profile.cobrandCards);
  const link = getMemberFeature("co_brand_cards")?.data?.navigate;
  if (!texts || typeof link !== "string" || !link) return null;
  return (
    <InfoChip
      icon="corvessa_icon"
      label={translate(texts.caption)}
      onTap={() => explainCoBrandCard(texts, link)}
    />
  );
});

const InfoChip = observer(function InfoChip(chip: { icon: string; label: string; onTap: () => unknown }) {
  const icon = resolveResourcePath(chip.icon, { anyExtension: true });
  return (
    <TapArea onTap={chip.onTap}>
      <span className={styles.chip}>
        <AppImage source={icon} width={20} height={20} />
        {chip.label}
        <AppSvgIcon name="icon_info" size={18} color="currentColor" />
      </span>
    </TapArea>
  );
});

const InfoLabelRow = observer(function InfoLabelRow(row: {
  label: string;
  /** Explains the figure when people tap the button beside it. */
  onHelp?: () => unknown;
  children: ReactNode;
}) {
  return (
    <div className={styles.row}>
      {row.onHelp ? (
        <TapArea onTap={row.onHelp}>
          <span className={styles.help}>
            {row.label}
            <AppSvgIcon name="circle_question" size={14} color="currentColor" />
          </span>
        </TapArea>
      ) : (
        <span>{row.label}</span>
      )}
      <b>{row.children}</b>
    </div>
  );
});
