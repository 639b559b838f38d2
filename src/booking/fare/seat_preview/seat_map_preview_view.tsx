import { observer } from "mobx-react-lite";
import { isOwnFlight } from "#/booking/fare/views/flight_card_model";
import type { BookingDictionaries, DictionaryFlight } from "#/booking/model/dictionaries";
import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { TitledPage } from "#/design/base/page/titled_page";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import styles from "./seat_map_preview_view.module.css";

const SEAT_MAP = `${settings.hosts.site}/content/dam/zq/dsp/general/flightselect/mobile/{0}.png`;

interface Props {
  /** The flights in order. One that the dictionaries lack is a gap. */
  flights: readonly (DictionaryFlight | undefined)[];
  dictionaries: BookingDictionaries | undefined;
  selected: number;
  onSelect: (flight: number) => void;
}

/** How the seats of each flight are laid out. */
export const SeatMapPreviewView = observer(function SeatMapPreviewView(view: Props) {
  const { flights, dictionaries, selected } = view;
  const title = translate("booking_fare_selection_card_seat_map");
  return (
    <TitledPage title={title} closeLabel={ownText`close from ${title}`}>
      {flights.length ? (
        <AppTabs selected={selected} onSelect={view.onSelect}>
          <AppTabBar tabs={flights.map(routeOf)} label={title} padding="0 16px" />
          {flights.map((flight, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a flight is its place in the journey
            <AppTabPanel key={position} tab={position} className={styles.flight}>
              <FlightCabin flight={flight} dictionaries={dictionaries} />
            </AppTabPanel>
          ))}
        </AppTabs>
      ) : (
        <NoSeatMap />
      )}
    </TitledPage>
  );
});

const routeOf = (flight: DictionaryFlight | undefined): string =>
  `${flight?.departure?.locationCode ?? ""}-${flight?.arrival?.locationCode ?? ""}`;

const FlightCabin = observer(function FlightCabin(cabin: {
  flight: DictionaryFlight | undefined;
  dictionaries: BookingDictionaries | undefined;
}) {
  const { flight, dictionaries } = cabin;
  const aircraft = flight?.aircraftCode ?? "";
  return (
    <>
      {flight && (
        <p className={styles.number}>
          {flightNumberText(flight.flightDesignator?.marketing)} | {dictionaries?.aircraft?.[aircraft]}
        </p>
      )}
      <p className={styles.note}>
        <AppSvgIcon name="circle_icon_info" size={15} color="primary1.base" />
        <span>{translate("booking_fare_seat_map_info")}</span>
      </p>
      {isOwnFlight(flight) && aircraft ? (
        <div className={styles.picture}>
          <AppImage
            source={fillPath(SEAT_MAP, aircraft)}
            label={translate("booking_fare_selection_card_seat_map")}
            placeholder={<LoadingAnimationView size={50} />}
            fallbackView={<NoSeatMap />}
          />
        </div>
      ) : (
        <NoSeatMap />
      )}
    </>
  );
});

const NoSeatMap = observer(function NoSeatMap() {
  return (
    <div className={styles.missing}>
      <AppSvgIcon name="ic_seat_blue" size={64} color="neutral2.base" />
      <p role="status">{translate("booking_fare_seat_map_not_available")}</p>
    </div>
  );
});
