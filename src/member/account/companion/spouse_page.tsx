import { observer } from "mobx-react-lite";
import { LinkedText } from "#/design/base/texts/linked_text";
import { SessionManager } from "#/member/session/session_manager";
import { MemberPage } from "#/member/upkeep/member_page";
import { translate } from "#/toolkit/translations";
import { openCompanionTerms } from "./companion_pages";
import { companionSettings } from "./companion_settings";
import { CompanionContactCard, CompanionEmptyState } from "./companion_views";
import styles from "./companion_views.module.css";
import { spouseRoleOf } from "./spouse_role";

export default observer(function SpousePage() {
  return (
    <MemberPage title={translate("companion_title")}>
      <div className={styles.page}>
        <h2>{translate("companion_header")}</h2>
        <Companion />
        <LinkedText
          text={`${translate("companion_tnc_desc_one")} @tnc ${translate("companion_tnc_desc_two")}`}
          spans={[
            {
              key: "tnc",
              text: translate("companion_tnc_hyperlink"),
              style: { type: "b2bk", color: "primary1.base" },
              onTap: openCompanionTerms,
            },
          ]}
        />
      </div>
    </MemberPage>
  );
});

const Companion = observer(function Companion() {
  const { profile } = SessionManager;
  switch (spouseRoleOf(profile)) {
    case "principalWithSpouse":
      return (
        <CompanionContactCard
          profile={profile.spouseProfile}
          description={translate("companion_principal_desc")}
          idLabel={translate("companion_spouse_id")}
          nameLabel={translate("companion_spouse_name")}
          noteContact={companionSettings.contactEmail}
        />
      );
    case "spouse":
      return (
        <CompanionContactCard
          profile={profile.spouseProfile}
          description={translate("companion_spouse_desc")}
          idLabel={translate("companion_principal_id")}
          nameLabel={translate("companion_principal_name")}
        />
      );
    default:
      return <CompanionEmptyState />;
  }
});
