import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { formatAmountText } from "#/core/number_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { LinkedText } from "#/design/base/texts/linked_text";
import { buttonLook } from "#/member/account/button_look";
import { MemberPage } from "#/member/upkeep/member_page";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { InviteEarnCtrl } from "./invite_earn_ctrl";
import styles from "./invite_earn_page.module.css";

export const provide: Provide<"/invite_earn"> = (scope) =>
  scope.provide(InviteEarnCtrl, () => new InviteEarnCtrl());

export default observer(function InviteEarnPage() {
  const invitations = useCtrl(InviteEarnCtrl);
  return (
    <MemberPage title={translate("invite_and_earn_title")} onRefresh={() => invitations.loadReferral()}>
      <div className={styles.page}>
        <header className={styles.header}>
          <h2>{translate("invite_and_earn_header")}</h2>
          {invitations.isEligible && <AcceptedInvitations />}
          <img
            src={resolveResourcePath("img_referral_illustration@3x.webp")}
            width={240}
            height={160}
            alt=""
          />
        </header>
        <OutdatedNotice record={invitations.record} />
        {invitations.isEligible ? (
          <Offer />
        ) : (
          <NoticeBox type="error" message={translate("invite_and_earn_age_requirements")} />
        )}
        <LinkedText
          text={translate("invite_and_earn_legal_desc")}
          style={{ type: "b2bk", color: "primary2.base" }}
          spans={[
            {
              key: "tnc",
              text: translate("invite_and_earn_legal_tnc"),
              style: { type: "b2bk", color: "primary1.base" },
              onTap: () => invitations.openTerms(),
            },
          ]}
        />
      </div>
    </MemberPage>
  );
});

const AcceptedInvitations = observer(function AcceptedInvitations() {
  const { referral, isLoading } = useCtrl(InviteEarnCtrl);
  const { count } = referral;
  if (isLoading) return <ShimmerBox width={150} height={50} radius={20} />;
  if (!count) return null;
  return (
    <p className={styles.accepted}>
      <b>
        {count.invitationAccepted ?? "-"} / {count.invitationMax ?? "-"}
      </b>
      <span>{translate("invite_and_earn_invites_accepted")}</span>
    </p>
  );
});

const Offer = observer(function Offer() {
  const invitations = useCtrl(InviteEarnCtrl);
  const { canShare, isLoading } = invitations;
  const { joining = "", booking = "" } = invitations.referral.points ?? {};
  const value = (key: string, points: number | string) => ({
    key,
    text: formatAmountText(String(points)),
    style: { type: "b2b", color: "primary1.base" },
  });
  return (
    <>
      {canShare && (
        <LinkedText
          text={translate("invite_and_earn_desc")}
          style={{ type: "b2bk", color: "primary2.base" }}
          textAlign="center"
          spans={[value("joining", joining), value("booking", booking)]}
        />
      )}
      {isLoading && (
        <div className={styles.lines}>
          <ShimmerBox height={16} />
          <ShimmerBox height={16} />
          <ShimmerBox height={16} width="60%" />
        </div>
      )}
      <AppButton
        label={translate("invite_and_earn_button")}
        width="100%"
        padding="15px"
        {...buttonLook(canShare)}
        onPress={() => invitations.share()}
      />
    </>
  );
});
