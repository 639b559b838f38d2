import { observer } from "mobx-react-lite";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { RefreshLink } from "#/design/base/refresh/refresh_link";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { FlightTabs } from "#/travel/flights/flight_tabs";
import { BookingSeatSelectionCtrl } from "./booking_seat_selection_ctrl";
import styles from "./booking_seat_selection_page.module.css";
import { FlightSeats } from "./views/flight_seats";
import { SeatFlightBottomBar } from "./views/seat_flight_bottom_bar";

export const provide: Provide<"/booking_seat_selection"> = (
  scope,
  { bookingOrderDetailsResponse, isBackRefresh = false },
) =>
  scope.provide(
    BookingSeatSelectionCtrl,
    () => new BookingSeatSelectionCtrl(bookingOrderDetailsResponse, isBackRefresh),
  );

/** The page on which people choose seats on a drawn cabin, flight by flight. */
export default observer(function BookingSeatSelectionPage() {
  const selection = useCtrl(BookingSeatSelectionCtrl);
  return (
    <AppPage title={translate("booking_seat_selection_title")} selfScrolling footer={<SeatFlightBottomBar />}>
      <div className={styles.page}>
        <FlightTabs
          flights={selection.flights}
          selected={selection.flightInSight}
          onSelect={(flight) => void selection.selectFlight(flight)}
          onSelectAgain={selection.readFlightAgain}
        >
          <Content />
        </FlightTabs>
      </div>
      {selection.isBusy && <LoadingOverlay />}
    </AppPage>
  );
});

const Content = observer(function Content() {
  const { content, readFlightAgain } = useCtrl(BookingSeatSelectionCtrl);
  if (content.kind === "ready") return <FlightSeats seats={content.seats} />;
  if (content.kind === "loading")
    return (
      <div className={styles.waiting} aria-busy>
        <LoadingAnimationView />
      </div>
    );
  return (
    <div className={styles.notice}>
      <NoticeBox type={NoticeType.error} title={content.title} message={content.message} />
      {content.canBeRead && <RefreshLink onTap={readFlightAgain} />}
    </div>
  );
});
