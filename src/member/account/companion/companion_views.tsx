import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { joinNames } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { EmailText } from "#/design/base/texts/email_text";
import type { SpouseProfile } from "#/member/session/member_profile";
import { translate } from "#/toolkit/translations";
import { openNominationForm } from "./companion_pages";
import styles from "./companion_views.module.css";

interface Props {
  profile: SpouseProfile | null | undefined;
  description: string;
  idLabel: string;
  nameLabel: string;
  /** Whom to tell of changes. Without it there is no such note. */
  noteContact?: string;
}

/** The details of a member's companion, the other one of a pair. */
export const CompanionContactCard = observer(function CompanionContactCard(card: Props) {
  const { profile, noteContact } = card;
  const { name, phone, membershipId, email } = profile ?? {};
  const phoneNumber = joined(phone?.countryCallingCode, phone?.number);
  return (
    <>
      <p>{card.description}</p>
      {profile && (
        <dl className={styles.card}>
          <Detail label={card.idLabel}>{membershipId}</Detail>
          {/* The last name first, as the airline wants it here. */}
          <Detail label={card.nameLabel}>{joinNames(name?.lastName, name?.firstName)}</Detail>
          <Detail label={translate("companion_contact_number")}>
            {phoneNumber && <bdi>{phoneNumber}</bdi>}
          </Detail>
          <Detail label={translate("companion_email_address")}>
            {email && <EmailText address={email} />}
          </Detail>
        </dl>
      )}
      {noteContact && (
        <p>
          {translate("companion_principal_profile_update")}{" "}
          <span className={styles.contact}>
            <EmailText address={noteContact} />
          </span>
        </p>
      )}
    </>
  );
});

const joined = (...parts: readonly (string | null | undefined)[]): string => parts.filter(Boolean).join(" ");

/** A detail of a companion. What isn't known has no label either. */
const Detail = observer(function Detail({ label, children }: { label: string; children: ReactNode }) {
  if (!children) return null;
  return (
    <div>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  );
});

/** How to name a companion. */
export const CompanionEmptyState = observer(function CompanionEmptyState() {
  return (
    <>
      <p>{translate("companion_empty_desc_one")}</p>
      <p>{translate("companion_empty_desc_two")}</p>
      <AppButton
        label={translate("companion_documents_button_text")}
        width="100%"
        padding="15px"
        leadingIcon={<AppSvgIcon name="icon_nomination_form" size={20} color="neutral1.base" />}
        onPress={openNominationForm}
      />
      <h3>{translate("companion_documents_required")}</h3>
      <ul className={styles.documents}>
        <li>
          <AppSvgIcon name="icon_marriage_cert" color="primary1.light" />
          <span>{translate("companion_documents_desc_one")}</span>
        </li>
        <li>
          <AppSvgIcon name="icon_id_card" color="primary1.light" />
          <span>{translate("companion_documents_desc_two")}</span>
        </li>
      </ul>
    </>
  );
});
