import { observer } from "mobx-react-lite";
import { typeText } from "#/booking/confirmation/rules/passenger_texts";
import { percentSaved, priceFor } from "#/booking/model/service_prices";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { FoldingServiceCard } from "#/booking/services/views/folding_service_card";
import { ServiceNoteRow, ServiceRows, ServiceTickRow } from "#/booking/services/views/service_rows";
import { UnavailableServiceNotice } from "#/booking/services/views/unavailable_service_notice";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BookingKelvaraExpressCtrl, goesToAirport } from "./booking_kelvara_express_ctrl";

export const provide: Provide<"/booking_kelvara_express"> = (scope, args) =>
  scope.provide(BookingKelvaraExpressCtrl, () => new BookingKelvaraExpressCtrl(args));

/** A card for each journey by train, on which people tick who goes along. */
export default observer(function BookingKelvaraExpressPage() {
  const page = useCtrl(BookingKelvaraExpressCtrl);
  const isFirstPicture = useFirstPicture(page);
  return (
    <ServicePageFrame page={page}>
      {page.ways.slice(0, isFirstPicture ? 1 : undefined).map((way) => (
        <JourneyCard key={way.key} way={way} isFirstPicture={isFirstPicture} />
      ))}
    </ServicePageFrame>
  );
});

const JourneyCard = observer(function JourneyCard({
  way,
  isFirstPicture,
}: {
  way: ServiceWay;
  isFirstPicture: boolean;
}) {
  const page = useCtrl(BookingKelvaraExpressCtrl);
  const airport = translate("booking_rendalo_international_airport_Kelvara");
  const places = goesToAirport(way) ? [translate("booking_norvale"), airport] : [airport, "Norvale"];
  // Everybody saves at least this much.
  const percent = Math.min(...way.passengers.map((passenger) => percentSaved(priceOf(passenger))));
  return (
    <FoldingServiceCard
      panelKey={`train ${way.key}`}
      title={places.join(" - ")}
      discount={way.passengers.length ? { percent } : undefined}
    >
      {way.passengers.length ? (
        <ServiceRows>
          {way.passengers.slice(0, isFirstPicture ? 4 : undefined).map((passenger) => (
            <PassengerRow key={passenger.key} passenger={passenger} />
          ))}
        </ServiceRows>
      ) : (
        <UnavailableServiceNotice page={page} />
      )}
    </FoldingServiceCard>
  );
});

const priceOf = ({ offered: [ticket], travelerId }: ServicePassenger) =>
  ticket && priceFor(ticket, travelerId);

const PassengerRow = observer(function PassengerRow({ passenger }: { passenger: ServicePassenger }) {
  const page = useCtrl(BookingKelvaraExpressCtrl);
  const { name, passengerTypeCode = "" } = passenger;
  const [ticket] = passenger.offered;
  if (!ticket) return <ServiceNoteRow name={name} note={translate("booking_unable_to_select_service")} />;
  return (
    <ServiceTickRow
      page={page}
      name={name}
      kind={typeText(passengerTypeCode)}
      prices={[priceOf(passenger)]}
      value={page.selection.chosenBy(passenger).length > 0}
      onChanged={(isChosen) => page.selection.chooseOne(passenger, isChosen ? ticket : undefined)}
    />
  );
});
