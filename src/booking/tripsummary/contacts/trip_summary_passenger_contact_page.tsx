import { observer } from "mobx-react-lite";
import { ContactCard } from "#/booking/shared/cards/contact_card";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { withColon } from "#/design/base/texts/with_colon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { TravellerRow } from "#/travel/travellers/traveller_row";
import { TripSummaryPassengerContactCtrl } from "./trip_summary_passenger_contact_ctrl";
import styles from "./trip_summary_passenger_contact_page.module.css";

export const provide: Provide<"/trip_summary_passenger_contact_page"> = (scope) =>
  scope.provide(TripSummaryPassengerContactCtrl, () => new TripSummaryPassengerContactCtrl());

/** The page that shows what was typed for each passenger, and how they can be reached. */
export default observer(function TripSummaryPassengerContactPage() {
  const { passengers, contacts } = useCtrl(TripSummaryPassengerContactCtrl);
  return (
    <AppPage
      title={translate("booking_passenger_contact_details")}
      leading={<ToolbarCloseButton label={ownText`back`} />}
    >
      <div className={styles.list}>
        <h2>{translate("check_in_confirmation_pax_heading")}</h2>
        {passengers.map(({ id, ticket: _, frequentFlyerCard, ...texts }, place) => (
          <TravellerRow key={id} place={place} {...texts}>
            {frequentFlyerCard && (
              <span className={styles.number}>
                {withColon(translate("booking_confirmation_frequent_flyer_program"))}{" "}
                <b>{frequentFlyerCard}</b>
              </span>
            )}
          </TravellerRow>
        ))}
        {contacts.map((contact) => (
          <ContactCard key={contact.title} {...contact} />
        ))}
      </div>
    </AppPage>
  );
});
