import { observer } from "mobx-react-lite";
import { useState } from "react";
import { FareBoundListCtrl } from "#/booking/fare/fare_bound_list_ctrl";
import type { DateStripState } from "#/booking/fare/records/date_strip";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { translate } from "#/toolkit/translations";
import { BoundTitle } from "./bound_title";
import { CabinTabsHeader } from "./cabin_tabs_header";
import { CountdownNotice } from "./countdown_message";
import { NoFareForFilterView, NoFlightView } from "./empty_lists";
import { FareDateStrip } from "./fare_date_strip";
import styles from "./fare_gallery.module.css";
import { FareSelectionHeader } from "./fare_selection_header";
import { exampleDays, exampleFareFamilies, exampleFlights } from "./fares_example";
import { FlightResultList } from "./flight_result_list";
import { MatrixPriceCell } from "./matrix_price_cell";
import { PayWithPointsTeaser } from "./pay_with_points_teaser";
import { ResultsHeader } from "./results_header";
import { SelectedFlightCard } from "./selected_flight_card";

const sessionLocale = { language: "en-GB", country: "gb" };
const nothing = () => {};

function useExampleList() {
  const [list] = useState(() => {
    const created = new FareBoundListCtrl();
    created.setResponse(exampleFlights());
    return created;
  });
  return list;
}

/** A page of fares with flights of all kinds, without an airline behind it. */
export default observer(function FareGallery() {
  const list = useExampleList();
  const [notices, setNotices] = useState([NoticeType.success, NoticeType.error]);
  return (
    <div className={styles.screen}>
      <div className={styles.toolbar}>
        <FareSelectionHeader
          headerData={{
            origin: "QVZ",
            destination: "LHR",
            departureDate: "2027-03-10",
            returnDate: "2027-03-24",
            travellerCount: 3,
          }}
          sessionLocale={sessionLocale}
          showCartIcon
          onCart={nothing}
          onEdit={nothing}
          onBack={nothing}
          onMenu={nothing}
        />
      </div>
      <Strip />
      <div className={styles.list}>
        {notices.map((type) => (
          <CountdownNotice
            key={type}
            type={type}
            message={
              type === NoticeType.success
                ? translate("booking_fare_selection_valid_promo_code", { code: "SAVE20" })
                : translate("booking_fare_selection_invalid_promo_code", { code: "SAVE20" })
            }
            onClose={() => setNotices(notices.filter((one) => one !== type))}
          />
        ))}
        <Chosen list={list} />
        <BoundTitle text={translate("booking_fare_selection_departure_flight_title")} />
        <PayWithPointsTeaser />
        <AppSecondaryButton label="60 flights" onPress={() => list.setResponse(exampleFlights(60))} />
        <Flights list={list} />
        <NoFareForFilterView onReset={nothing} />
        <NoFlightView onNewSearch={nothing} />
        <div className={styles.matrix}>
          {exampleDays(1, 7).map((cell) => (
            <MatrixPriceCell
              key={cell.departureDate}
              cell={cell}
              dictionaries={list.response?.dictionaries}
              fromLabel="From GBP"
              isSelected={cell.departureDate === "2027-03-04"}
            />
          ))}
        </div>
      </div>
    </div>
  );
});

const Chosen = observer(function Chosen({ list: { selection } }: { list: FareBoundListCtrl }) {
  return (
    selection && (
      <SelectedFlightCard
        selection={selection}
        fareFamilies={exampleFareFamilies}
        sessionLocale={sessionLocale}
        onFlightDetails={nothing}
        onEdit={nothing}
      />
    )
  );
});

const Flights = observer(function Flights({ list }: { list: FareBoundListCtrl }) {
  return (
    <div className={styles.cabins}>
      <CabinTabsHeader
        cabins={list.cabinsByHierarchy}
        selectedCabin={list.selectedCabin}
        labels={{
          eco: translate("booking_fare_selection_class_economy_title"),
          business: translate("booking_fare_selection_class_business_title"),
        }}
        cheapestByCabin={list.cheapestByCabin}
        dictionaries={list.response?.dictionaries}
        onSelect={(cabin) => list.selectCabin(cabin)}
      >
        <Cards list={list} />
      </CabinTabsHeader>
    </div>
  );
});

const Cards = observer(function Cards({ list }: { list: FareBoundListCtrl }) {
  return (
    <div className={styles.flights}>
      <ResultsHeader count={list.visibleGroups.length} onCompare={nothing} onFilter={nothing} />
      <FlightResultList
        groups={list.visibleGroups}
        expandedGroup={list.expandedGroup}
        dictionaries={list.response?.dictionaries}
        fareFamilies={exampleFareFamilies}
        selectedCabin={list.selectedCabin}
        selectedFareFamily={list.selection?.airBound.fareFamilyCode}
        onToggle={(group) => list.toggle(group)}
        onChooseFare={(group, airBound) => list.chooseFare(group, airBound)}
        onFlightDetails={nothing}
        onSeatMap={nothing}
        onTagInformation={nothing}
        onLinkTap={nothing}
      />
    </div>
  );
});

/** Seven days, and four more on each side a second after they are asked for. */
const Strip = observer(function Strip() {
  const [range, setRange] = useState<readonly [number, number]>([7, 13]);
  const [kind, setKind] = useState<"loaded" | "loading">("loaded");
  const [selectedDate, select] = useState<string | undefined>("2027-03-10");
  const state: DateStripState = {
    kind,
    cells: exampleDays(...range),
    dictionaries: exampleFlights(1).dictionaries,
  };
  return (
    <FareDateStrip
      state={state}
      selectedDate={selectedDate}
      dateLimits={{ earliest: "2027-03-03", latest: "2027-03-21" }}
      sessionLocale={sessionLocale}
      onChooseDate={({ departureDate }) => select(departureDate)}
      onLoadMore={(_, later) => {
        setKind("loading");
        setTimeout(() => {
          setRange(([first, last]) => (later ? [first, last + 4] : [first - 4, last]));
          setKind("loaded");
        }, 1000);
      }}
    />
  );
});
