import { observer } from "mobx-react-lite";
import { shortNameOf } from "#/core/people_names";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import texts from "#/loyalty/nominees/nominee_built_in_texts";
import { NomineesCtrl } from "#/loyalty/nominees/nominees_ctrl";
import { poolApplications } from "#/loyalty/nominees/pool_applications";
import type { Nominee, Sponsor } from "#/loyalty/nominees/records/nominees";
import { nomineeBadge, validityText } from "#/loyalty/nominees/rules/nominee_status";
import { useCtrl } from "#/toolkit/entry_context";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { CardFact, MemberCard } from "./member_card";
import styles from "./section.module.css";

addBuiltInTexts(texts);

const DATES = "dd/MM/yyyy";

/** A nominee, who can be switched on and off. */
export const NomineeCard = observer(function NomineeCard({ nominee }: { nominee: Nominee }) {
  const nominees = useCtrl(NomineesCtrl);
  const { id, peloraId = "", status } = nominee;
  const name = shortNameOf(nominee);
  return (
    <MemberCard
      label={name || peloraId}
      badge={nomineeBadge(status)}
      action={
        <ToggleSwitch
          isStrict
          initialValue={status === "activated"}
          onColour="primary1.light"
          label={name || peloraId}
          onChanged={id ? (isOn) => void nominees.changeNomineeStatus(isOn, id) : undefined}
        />
      }
      footer={validityText(nominee, DATES)}
      footerColor="primary1.light"
    >
      <Identity member={nominee} />
      <PoolStatus nominee={nominee} />
    </MemberCard>
  );
});

export const SponsorCard = observer(function SponsorCard({ sponsor }: { sponsor: Sponsor }) {
  return (
    <MemberCard
      label={shortNameOf(sponsor) || (sponsor.peloraId ?? "")}
      badge={nomineeBadge(sponsor.status)}
      footer={validityText(sponsor, DATES)}
      footerColor="secondary4.dark"
    >
      <Identity member={sponsor} />
    </MemberCard>
  );
});

const Identity = observer(function Identity({ member }: { member: Sponsor }) {
  const name = shortNameOf(member);
  return (
    <>
      {name && (
        <CardFact label={translate("nominee_name_label")} isWide>
          {name}
        </CardFact>
      )}
      {member.peloraId && <CardFact label={translate("nominee_id_label")}>{member.peloraId}</CardFact>}
    </>
  );
});

const PoolStatus = observer(function PoolStatus({ nominee }: { nominee: Nominee }) {
  const nominees = useCtrl(NomineesCtrl);
  const { poolStatus, peloraId } = nominee;
  if (!peloraId || (poolStatus !== "has_pool" && poolStatus !== "no_pool")) return null;
  return (
    <CardFact label={translate("nominee_pool_status")}>
      {poolStatus === "has_pool" ? (
        translate("nominee_pool_status_has_pool")
      ) : poolApplications.has(peloraId) ? (
        translate("nominee_pool_status_sending")
      ) : (
        <TapArea onTap={() => nominees.addToPool(nominee)}>
          <span className={styles.iconLink}>
            <AppSvgIcon name="add_blue" size={16} color="primary1.base" />
            <span className={styles.link}>{translate("nominee_add_to_pool")}</span>
          </span>
        </TapArea>
      )}
    </CardFact>
  );
});
