import { observer } from "mobx-react-lite";
import { useCallback } from "react";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import { FareSelectionHeader } from "#/booking/fare/views/fare_selection_header";
import { buildSearchHeaderData } from "#/booking/fare/views/search_header_data";
import { useModifySearch } from "#/booking/faretools/search_change/load_modify_search";
import { formatHeaderDates } from "#/booking/shared/flights/session_dates";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { withColon } from "#/design/base/texts/with_colon";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useAfterPicture } from "#/toolkit/use_first_picture";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { CalendarMatrixCtrl } from "./calendar_matrix_ctrl";
import styles from "./calendar_matrix_page.module.css";
import { FareCalendarMatrix } from "./fare_calendar_matrix";
import type { WindowShift } from "./matrix_window";

export const provide: Provide<"/booking_calendar_matrix"> = (scope, args) =>
  scope.provide(CalendarMatrixCtrl, () => new CalendarMatrixCtrl(args));

/** Leads to other days for the same journey, by their prices. */
export default observer(function CalendarMatrixPage() {
  const page = useCtrl(CalendarMatrixCtrl);
  const { loadError, matrix } = page;
  return (
    <BookingPageFrame>
      <AppPage
        bar={<Header page={page} />}
        loading={page.isLoading && !matrix}
        failure={
          loadError && {
            title: loadError.title,
            message: loadError.description,
            reference: loadError.correlationId,
            buttonLabel: translate("booking_error_try_again"),
            onRetry: () => page.loadMatrix(),
            children: (
              <AppSecondaryButton
                label={translate("book_flight_search_flight")}
                onPress={() => page.openFlights()}
              />
            ),
          }
        }
      >
        {matrix && <Matrix page={page} />}
      </AppPage>
      {page.isLoading && matrix && <LoadingOverlay />}
    </BookingPageFrame>
  );
});

const Header = observer(function Header({ page }: { page: CalendarMatrixCtrl }) {
  const canEdit = useModifySearch(page.pageConfig, page.search);
  return (
    <FareSelectionHeader
      headerData={buildSearchHeaderData(page.search, 0)}
      sessionLocale={sessionLocaleOf(page.bookingState)}
      showCartIcon={false}
      onEdit={canEdit ? () => page.editTrip() : undefined}
      onBack={() => appNavigator.back()}
      onMenu={() => confirmLeaveBooking()}
    />
  );
});

const Matrix = observer(function Matrix({ page }: { page: CalendarMatrixCtrl }) {
  const { matrix, windowError } = page;
  const notice = useScrollToError(windowError);
  // These functions stay the same with each choice, so that the arrows aren't drawn again.
  const canShift = useCallback((shift: WindowShift) => page.canShift(shift), [page]);
  const shiftWindow = useCallback((shift: WindowShift) => page.shiftWindow(shift), [page]);
  if (!matrix) return null;
  return (
    <div className={styles.content}>
      {windowError && (
        <div ref={notice} className={styles.error}>
          <NoticeBox
            type={NoticeType.error}
            title={windowError.title}
            message={windowError.description}
            code={windowError.correlationId}
          />
        </div>
      )}
      <h2 className={styles.title}>{page.title}</h2>
      <p className={styles.text}>{translate("booking_calendar_matrix_desc")}</p>
      <div className={styles.matrix} data-one-way={matrix.dates.return === undefined}>
        <FareCalendarMatrix
          matrix={matrix}
          flexibility={page.flexibility}
          selectedCell={page.selectedCell}
          sessionLocale={sessionLocaleOf(page.bookingState)}
          onCellSelected={page.selectCell}
          canShift={canShift}
          onShiftWindow={shiftWindow}
        />
      </div>
      <Choice page={page} />
    </div>
  );
});

/** The days chosen and their price, with the ways on and back. */
const Choice = observer(function Choice({ page }: { page: CalendarMatrixCtrl }) {
  const { matrix, windowChanged } = page;
  const selectedCell = useAfterPicture(page.selectedCell);
  // Days without a price can't be booked.
  const canContinue = selectedCell?.prices !== undefined;
  const { departureDate, returnDate, prices } = selectedCell ?? {};
  const dates = formatHeaderDates({ departureDate, returnDate }, sessionLocaleOf(page.bookingState));
  const price = formatPrice(effectivePrice(prices?.unitPrice), matrix?.dictionaries);
  return (
    <div className={styles.choice}>
      <p>
        {withColon(translate("booking_calendar_matrix_date_selected"))}{" "}
        <strong>{canContinue ? dates : "-"}</strong>
      </p>
      <p>
        {translate("booking_calendar_matrix_price_from")} <strong>{price}</strong>
      </p>
      <div className={styles.buttons}>
        <AppSecondaryButton
          label={translate("booking_calendar_matrix_reset_btn")}
          labelStyle={windowChanged ? undefined : { type: "b2", color: "neutral2.exdark" }}
          borderColor={windowChanged ? undefined : "neutral2.light"}
          width="100%"
          onPress={windowChanged ? () => page.resetDates() : undefined}
        />
        <AppButton
          label={translate("booking_calendar_matrix_continue_btn")}
          width="100%"
          onPress={canContinue ? () => page.continueWithCell() : undefined}
        />
      </div>
    </div>
  );
});
