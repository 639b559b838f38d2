import { observer } from "mobx-react-lite";
import { percentSaved, priceFor } from "#/booking/model/service_prices";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { ServicePicture } from "#/booking/services/travel/service_picture";
import { DiscountTag } from "#/booking/services/views/discount_tag";
import { ServiceNoteRow, ServiceRows, ServiceTickRow } from "#/booking/services/views/service_rows";
import { UnavailableServiceNotice } from "#/booking/services/views/unavailable_service_notice";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BookingLoungeAccessCtrl } from "./booking_lounge_access_ctrl";

export const provide: Provide<"/booking_lounge_access"> = (scope, args) =>
  scope.provide(BookingLoungeAccessCtrl, () => new BookingLoungeAccessCtrl(args));

/** The page on which people tick, flight by flight, who is to have the service. */
export default observer(function BookingLoungeAccessPage() {
  return (
    <ServicePageFrame page={useCtrl(BookingLoungeAccessCtrl)}>
      <Flight />
    </ServicePageFrame>
  );
});

const Flight = observer(function Flight() {
  const page = useCtrl(BookingLoungeAccessCtrl);
  const way = page.ways[page.selectedTab];
  const isFirstPicture = useFirstPicture(way?.key);
  if (!way) return null;
  if (!way.passengers.length) return <UnavailableServiceNotice page={page} />;
  const { picture, text } = page.introduction;
  return (
    <>
      {text && <NoticeBox type={NoticeType.info} message={text} />}
      <ServicePicture address={picture} />
      <ServiceRows>
        {way.passengers.slice(0, isFirstPicture ? 4 : undefined).map((passenger) => (
          <PassengerRows key={passenger.key} passenger={passenger} />
        ))}
      </ServiceRows>
    </>
  );
});

/** The rows of a passenger. As a rule there is one service for each. Of several, they can have one. */
const PassengerRows = observer(function PassengerRows({ passenger }: { passenger: ServicePassenger }) {
  const page = useCtrl(BookingLoungeAccessCtrl);
  const { name, offered, booked, isBundled, travelerId } = passenger;
  if (isBundled && !booked.length)
    return (
      <ServiceNoteRow
        name={name}
        note={translate("service_include_bundle_price")}
        icon={<AppSvgIcon name="circle_check_green" color="semantic1.base" size={20} />}
      />
    );
  if (!offered.length)
    return <ServiceNoteRow name={name} note={translate("booking_unable_to_select_service")} />;
  return offered.map((service) => {
    const price = priceFor(service, travelerId);
    return (
      <ServiceTickRow
        key={service.id}
        page={page}
        name={name}
        kind={page.nameOf(service)}
        prices={[price]}
        tag={<DiscountTag percent={percentSaved(price)} />}
        value={page.selection.countOf(passenger, service) > 0}
        onChanged={(isChosen) => page.selection.chooseOne(passenger, isChosen ? service : undefined)}
      />
    );
  });
});
