import { observer } from "mobx-react-lite";
import type { ServiceWay } from "#/booking/services/rules/service_ways";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { ClearSelection } from "#/booking/services/views/clear_selection";
import { UnavailableServiceNotice } from "#/booking/services/views/unavailable_service_notice";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BaggagePassengerCard } from "./baggage_passenger_card";
import { BookingExtraBaggageCtrl } from "./booking_extra_baggage_ctrl";
import { carryOnKilograms } from "./free_baggage";

export const provide: Provide<"/booking_extra_baggage_page"> = (scope, args) =>
  scope.provide(BookingExtraBaggageCtrl, () => new BookingExtraBaggageCtrl(args));

/** The page that shows what everybody may take along on a direction, and how much more they want to. */
export default observer(function BookingExtraBaggagePage() {
  const page = useCtrl(BookingExtraBaggageCtrl);
  const { failure } = page;
  return (
    <ServicePageFrame
      page={page}
      loading={page.isLoading}
      failure={
        failure && {
          title: failure.title,
          message: failure.description,
          buttonLabel: translate("booking_error_try_again"),
          onRetry: () => page.load(),
        }
      }
    >
      <Direction />
    </ServicePageFrame>
  );
});

const Direction = observer(function Direction() {
  const page = useCtrl(BookingExtraBaggageCtrl);
  const way = page.ways[page.selectedTab];
  const isFirstPicture = useFirstPicture(way?.key);
  const { policies } = page;
  if (!way || !policies) return null;
  if (!way.passengers.length) return <UnavailableServiceNotice page={page} />;
  const free = carryOnKilograms(policies, way.flightIds[0]);
  return (
    <>
      {free !== undefined && (
        <NoticeBox type={NoticeType.info} message={translate("booking_default_baggage", { value: free })} />
      )}
      <ClearBaggage way={way} />
      {way.passengers.slice(0, isFirstPicture ? 2 : undefined).map((passenger, place) => (
        <BaggagePassengerCard
          key={passenger.key}
          passenger={passenger}
          number={place + 1}
          policies={policies}
        />
      ))}
    </>
  );
});

/** The button that takes back all baggage. It stands by itself, so that a weight that people change draws no more than this. */
const ClearBaggage = observer(function ClearBaggage({ way }: { way: ServiceWay }) {
  const page = useCtrl(BookingExtraBaggageCtrl);
  const hasBaggage = way.passengers.some((passenger) => page.kilogramsFor(passenger) > 0);
  return (
    <ClearSelection
      titleKey="booking_confirm_baggage_change"
      messageKey="booking_confirm_baggage_change_des"
      onClear={hasBaggage ? () => page.clearSelection() : undefined}
    />
  );
});
