import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { BarcodeView } from "#/design/cards/content/barcode_view";
import type { MemberProfile } from "#/member/session/member_profile";
import { SessionManager } from "#/member/session/session_manager";
import { isSignedIn } from "#/member/session/signed_in";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import styles from "./member_area_page.module.css";
import { MyPeloraCtrl } from "./my_pelora_ctrl";
import { DigitalMemberCard } from "./views/digital_member_card";
import { ElitePointsSection } from "./views/elite_points_section";
import { MaintenanceNotice } from "./views/maintenance_notice";
import { MemberGreeting } from "./views/member_greeting";
import { PointsActivityCard } from "./views/points_activity_card";
import { QuilloBlock } from "./views/quillo_block";
import { TierCard } from "./views/tier_card";

const member: MemberProfile = {
  PREF_AIR_FREQ_AIRLINE_1_1: "ZQ",
  USER_ID: "800214776",
  title: "MS",
  firstName: "Wilhelmina-Constance",
  lastName: "Ashworth",
  profileCompleteness: 80,
  ffTier: "GOLD",
  allianceTier: "VUZUDUDU",
  award: "1177618",
  lifetimePoints: "235",
  eliteMiles: "71",
  barValue: ["0", "30", "60", "100"],
  tepCarryForwardAmount: "4",
  maxCapUpgradeEliteMiles: "100",
  upgradeTargetDate: "20270228",
  nextCard: "PLATINUM",
  enrolmentDate: "20210302",
  expireDateOnCard: "20270228",
  peloraExpiryPoints: [{ milesExpiryDate: "January 2027", expiringPeloraMiles: "2770" }],
};

/** A member area with samples, which asks nobody for anything. */
class SampleAreaCtrl extends MyPeloraCtrl {
  override onStart(): void {}
  override onReady(): void {
    this.quilloCount = 2;
    this.activities = [
      { title: "London to Singapore", transactionDate: "2026-12-30", points: "6780", pointsType: "pelora" },
      {
        title: "Points used: London to Nice",
        transactionDate: "pending",
        points: "-2500",
        pointsType: "pelora",
      },
    ];
  }
}

/** What the member area is put together from, for a sample unless somebody is signed in. */
export default observer(function MemberAreaGallery() {
  const { scope } = useEntry();
  useState(() => {
    const nowhere = { tabs: { currentIndex: 0 }, navigateFromTab: async () => {} };
    scope.provide(MyPeloraCtrl, () => new SampleAreaCtrl(nowhere));
  });
  useEffect(() => {
    if (isSignedIn()) return;
    SessionManager.profile = member;
    return () => {
      SessionManager.profile = {};
    };
  }, []);
  return (
    <>
      <div className={styles.header}>
        <MemberGreeting />
        <DigitalMemberCard />
      </div>
      <div className={styles.blocks}>
        <TierCard />
        <QuilloBlock />
        <ElitePointsSection />
        <PointsActivityCard />
        <MaintenanceNotice />
      </div>
      <BarcodeView text="ZQ800214776" width={232} height={69} label="barcode" />
      <AppSecondaryButton label="Points history" onPress={() => appNavigator.open("/transaction")} />
    </>
  );
});
