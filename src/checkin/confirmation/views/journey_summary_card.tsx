import { observer } from "mobx-react-lite";
import type { CheckInConfirmationCtrl } from "#/checkin/confirmation/check_in_confirmation_ctrl";
import { hasStandByElement } from "#/checkin/confirmation/rules/confirmation_notice";
import { confirmedPassengers } from "#/checkin/confirmation/rules/confirmed_passengers";
import { canChangeContacts } from "#/checkin/journeys/rules/journey_items";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { translate } from "#/toolkit/translations";
import card from "./card.module.css";
import { JourneyOverview } from "./journey_overview";
import styles from "./journey_summary_card.module.css";
import { PassengerRows } from "./passenger_rows";

interface Props {
  page: CheckInConfirmationCtrl;
}

/** The journey, its boarding passes and its passengers. */
export const CheckInJourneySummaryCard = observer(function CheckInJourneySummaryCard({ page }: Props) {
  const { journey, journeyState } = page;
  if (!journeyState) return <ShimmerBox height={320} radius={12} />;
  return (
    <section className={card.card}>
      {journey ? (
        <JourneyOverview
          journey={journey}
          passes={page.passesState}
          places="times"
          onItinerary={() => page.openItinerary()}
        />
      ) : (
        <>
          <NoticeBox
            type="error"
            title={translate("check_in_journey_err_title")}
            message={"failure" in journeyState ? journeyState.failure : ""}
          />
          <AppSecondaryButton
            label={translate("check_in_journey_refresh")}
            width="100%"
            onPress={() => page.loadConfirmationJourney()}
          />
        </>
      )}
      {!(journey && hasStandByElement(journey)) && (
        <AppButton
          label={translate("check_in_journey_flight_pass")}
          width="100%"
          padding="12px"
          onPress={() => page.openBoardingPassDetailsFromConfirmation()}
        />
      )}
      {journey && (
        <>
          <h2 className={styles.heading}>{translate("check_in_confirmation_pax_heading")}</h2>
          <PassengerRows
            passengers={confirmedPassengers(journey)}
            isUnsure={page.isUnsure}
            onEdit={
              canChangeContacts(journey) ? (passenger) => page.editTravellerContact(passenger) : undefined
            }
          />
        </>
      )}
    </section>
  );
});
