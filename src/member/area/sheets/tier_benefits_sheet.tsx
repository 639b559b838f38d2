import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { trackAreaTap } from "#/member/area/member_web_pages";
import { benefitImageUrl, shownTier } from "#/member/area/rules/member_card";
import { isHigherTier, nameOfTier, PeloraTierLevel } from "#/member/area/rules/tiers";
import { SessionManager } from "#/member/session/session_manager";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./tier_benefits_sheet.module.css";

export async function showTierBenefits(): Promise<void> {
  trackAreaTap("Show Pelora Tier Benefits Bottom Sheet");
  await showSheet<never>((close) => <TierBenefitsSheet onClose={() => close()} />, {
    height: 0.75,
    label: translate("pelora_view_status_benefits_title"),
  });
}

/** What each tier brings. Those above the member's own are locked. */
const TierBenefitsSheet = observer(function TierBenefitsSheet({ onClose }: { onClose: () => void }) {
  const { profile } = SessionManager;
  const own = shownTier(profile);
  return (
    <BottomSheetPanel
      header={<SheetHandle label={ownText`Pelora Tier Benefits Bottom Sheet`} />}
      contentPadding={0}
    >
      <div className={styles.sheet}>
        <TabbedPagesView
          label={translate("pelora_view_status_benefits_title")}
          tabBarPadding="0 16px"
          initialTab={PeloraTierLevel.position(own)}
          tabs={PeloraTierLevel.values.map((tier) => ({
            name: tier,
            label: <TierTab tier={tier} own={own} />,
          }))}
          tabPages={PeloraTierLevel.values.map((tier) => (
            <div key={tier} className={styles.benefits}>
              <AppImage
                source={benefitImageUrl(tier, Boolean(profile.isLifetime))}
                label={nameOfTier(tier)}
                width="100%"
                placeholder={<LoadingAnimationView />}
                fallbackView={<p>{translate("error_general")}</p>}
              />
            </div>
          ))}
        />
        <div className={styles.footer}>
          <AppButton
            label={translate("pelora_status_ok")}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            width="100%"
            padding="16px"
            onPress={onClose}
          />
        </div>
      </div>
    </BottomSheetPanel>
  );
});

const TierTab = observer(function TierTab({ tier, own }: { tier: PeloraTierLevel; own: PeloraTierLevel }) {
  return (
    <span className={styles.tab}>
      {isHigherTier(tier, own) && <AppSvgIcon name="pelora_lock_icon" size={12} label={ownText`info`} />}
      {nameOfTier(tier)}
    </span>
  );
});
