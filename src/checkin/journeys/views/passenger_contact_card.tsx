import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { EmailText } from "#/design/base/texts/email_text";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_contact_card.module.css";

interface Props {
  traveller: CheckInTraveler;
  hideFrequentFlyer: boolean;
  /** Whether the card is left out when it is empty. Where nothing is known and nothing can be said, there is nothing to see. */
  hideWhenEmpty?: boolean;
  /** Changes the contacts. Without it, there is nothing to tap. */
  onEdit?: (() => unknown) | undefined;
}

/** How a passenger is reached and where the points go, or the way to say so. */
export const PassengerContactCard = observer(function PassengerContactCard(card: Props) {
  const { traveller, hideFrequentFlyer, onEdit } = card;
  const { email, phoneNumber = "", countryPhoneExtension = "" } = traveller.contacts ?? {};
  const { companyCode, frequentFlyerId } = traveller.frequentFlyer ?? {};
  // Codes that people choose from the list have no plus sign.
  const phone = countryPhoneExtension.replace(/^\d/, "+$&") + phoneNumber;
  const membership =
    companyCode && frequentFlyerId && !hideFrequentFlyer ? companyCode + frequentFlyerId : "";
  if (!email && !phoneNumber && !membership) return !card.hideWhenEmpty && <AddContact onTap={onEdit} />;
  return (
    <div className={styles.card}>
      <ul className={styles.lines}>
        <Line icon="ci_ic_phone" label={ownText`phone`} text={phone} />
        <Line icon="ci_ic_mail" label={ownText`mail`} text={email && <EmailText address={email} />} />
        {!hideFrequentFlyer && <Line icon="ci_ic_card" label={ownText`card`} text={membership} />}
      </ul>
      {onEdit && (
        <TapArea label={ownText`tap on ${translate("check_in_journey_edit_pax")}`} onTap={onEdit}>
          <span className={styles.edit}>{translate("check_in_journey_edit_pax")}</span>
        </TapArea>
      )}
    </div>
  );
});

const Line = observer(function Line({ icon, label, text }: { icon: string; label: string; text: ReactNode }) {
  return (
    <li>
      <AppSvgIcon name={icon} size={14} color="neutral2.udark" label={label} />
      <span>{text || "-"}</span>
    </li>
  );
});

const AddContact = observer(function AddContact({ onTap }: { onTap: (() => unknown) | undefined }) {
  const words = (
    <span className={styles.add}>
      {translate("check_in_journey_add_contact")}
      <AppSvgIcon name="chevron_right" size={14} color="primary1.base" />
    </span>
  );
  return onTap ? <TapArea onTap={onTap}>{words}</TapArea> : words;
});
