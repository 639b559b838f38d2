import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import card from "#/checkin/confirmation/views/card.module.css";
import { JourneyOverview } from "#/checkin/confirmation/views/journey_overview";
import { PassengerRow } from "#/checkin/confirmation/views/passenger_rows";
import rows from "#/checkin/confirmation/views/passenger_rows.module.css";
import { withInfant } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { ErrorNotice } from "#/design/base/notices/error_notice";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { type CancelPassengerRow, peopleIn } from "./cancel_rows";
import { CheckInCancelCtrl } from "./check_in_cancel_ctrl";
import styles from "./check_in_cancel_page.module.css";

export const provide: Provide<"/check_in_cancel"> = (scope, { journeyData }) =>
  scope.provide(CheckInCancelCtrl, () => new CheckInCancelCtrl(journeyData));

export default observer(function CheckInCancelPage() {
  const page = useCtrl(CheckInCancelCtrl);
  const { cancelled } = page;
  return (
    <AppPage
      title={translate("check_in_cancel_page_title")}
      footer={
        cancelled ? (
          <AppButton label={translate("check_in_cancel_exit")} width="100%" onPress={() => page.exit()} />
        ) : (
          <AppButton
            label={translate("check_in_cancel")}
            width="100%"
            onPress={page.hasChosen ? () => page.cancelSelected() : undefined}
          />
        )
      }
    >
      <div className={styles.content}>
        <ErrorNotice error={page.work.failure} />
        {cancelled ? <Cancelled cancelled={cancelled} /> : <Selection />}
      </div>
      {page.work.current && <LoadingOverlay />}
    </AppPage>
  );
});

const Selection = observer(function Selection() {
  const page = useCtrl(CheckInCancelCtrl);
  return (
    <>
      <NoticeBox
        type="info"
        title={translate("check_in_cancel_page_about_title")}
        message={translate("check_in_cancel_page_about")}
      />
      <section className={card.card}>
        <h2 className={styles.title}>{translate("check_in_cancel_page_select_passenger_title")}</h2>
        {translate("check_in_cancel_page_select_sub_passenger_title")}
        <ul className={styles.rows}>
          {page.rows.map((row) => (
            <PassengerChoice key={row.travelerId} row={row} />
          ))}
        </ul>
      </section>
    </>
  );
});

const PassengerChoice = observer(function PassengerChoice({ row }: { row: CancelPassengerRow }) {
  const page = useCtrl(CheckInCancelCtrl);
  return (
    <li>
      <CheckRow
        label={withInfant(row.name, row.infant?.name)}
        value={page.isChosen(row)}
        onChanged={() => page.toggleRowSelection(row)}
      />
    </li>
  );
});

const Cancelled = observer(function Cancelled({ cancelled }: { cancelled: readonly CancelPassengerRow[] }) {
  const page = useCtrl(CheckInCancelCtrl);
  const people = peopleIn(cancelled);
  const news = useRef<HTMLDivElement>(null);
  // What people had in sight has gone.
  useEffect(() => news.current?.focus(), []);
  return (
    <>
      <div ref={news} className={styles.done} tabIndex={-1}>
        <NoticeBox type="success" message={translate("check_in_cancel_info")}>
          <ul className={styles.names}>
            {people.map(({ name, travelerId }) => (
              <li key={travelerId}>{name}</li>
            ))}
          </ul>
        </NoticeBox>
      </div>
      <section className={card.card}>
        <JourneyOverview
          journey={page.journey}
          passes={page.passesState}
          places="cities"
          onItinerary={() => page.openItinerary()}
        />
      </section>
      <h2 className={styles.heading}>{translate("check_in_confirmation_pax_heading")}</h2>
      <section className={card.card}>
        <ul className={rows.rows}>
          {people.map(({ name, travelerId }) => (
            <PassengerRow key={travelerId} name={name}>
              {translate("check_in_cancelled")}
            </PassengerRow>
          ))}
        </ul>
      </section>
    </>
  );
});
