import { observer } from "mobx-react-lite";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { UnavailableServiceNotice } from "#/booking/services/views/unavailable_service_notice";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { InlineTagText } from "#/design/base/texts/inline_tag_text";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BookingMealOrderCtrl } from "./booking_meal_order_ctrl";
import { MealOrderMealCard } from "./views/meal_order_meal_card";

export const provide: Provide<"/booking_meal_order"> = (scope, args) =>
  scope.provide(BookingMealOrderCtrl, () => new BookingMealOrderCtrl(args));

/** The page with the menu for everybody, flight by flight. */
export default observer(function BookingMealOrderPage() {
  const page = useCtrl(BookingMealOrderCtrl);
  return (
    <ServicePageFrame page={page}>
      <FlightMenu />
    </ServicePageFrame>
  );
});

const FlightMenu = observer(function FlightMenu() {
  const page = useCtrl(BookingMealOrderCtrl);
  const way = page.ways[page.selectedTab];
  const isFirstPicture = useFirstPicture(way?.key);
  if (!way?.passengers.length) return <UnavailableServiceNotice page={page} />;
  return (
    <>
      {page.hasSpecialMealCodes && (
        <NoticeBox type={NoticeType.info}>
          <InlineTagText
            text={translate("booking_request_dietary")}
            links={[{ key: "request", onTap: () => page.openSpecialMealsPage() }]}
            linkStyle={{ type: "b2", color: "primary1.base" }}
          />
        </NoticeBox>
      )}
      {way.passengers.slice(0, isFirstPicture ? 1 : undefined).map((passenger, place) => (
        <MealOrderMealCard key={passenger.key} passenger={passenger} number={place + 1} />
      ))}
    </>
  );
});
