import { observer } from "mobx-react-lite";
import { typeText } from "#/booking/confirmation/rules/passenger_texts";
import { percentSaved, priceFor } from "#/booking/model/service_prices";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { ServicePicture } from "#/booking/services/travel/service_picture";
import { DiscountTag } from "#/booking/services/views/discount_tag";
import { ServiceNoteRow, ServiceRows } from "#/booking/services/views/service_rows";
import { InlineTagText } from "#/design/base/texts/inline_tag_text";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BookingMultiAttractionPassCtrl } from "./booking_multi_attraction_pass_ctrl";
import styles from "./booking_multi_attraction_pass_page.module.css";

export const provide: Provide<"/booking_multi_attraction_pass"> = (scope, args) =>
  scope.provide(BookingMultiAttractionPassCtrl, () => new BookingMultiAttractionPassCtrl(args));

/** The page with everybody's pass, and what it is good for. */
export default observer(function BookingMultiAttractionPassPage() {
  const page = useCtrl(BookingMultiAttractionPassCtrl);
  const isFirstPicture = useFirstPicture(page);
  const passengers = page.ways.flatMap((way) => way.passengers).slice(0, isFirstPicture ? 3 : undefined);
  return (
    <ServicePageFrame page={page}>
      <ServicePicture address={page.picture} />
      {passengers.length > 0 && (
        <ServiceRows>
          {passengers.map((passenger) => (
            <PassengerPass key={passenger.key} passenger={passenger} />
          ))}
        </ServiceRows>
      )}
      <InlineTagText
        text={[page.description, ownText`<click here.#click/>`].filter(Boolean).join(", ")}
        links={[{ key: "click", onTap: () => page.openGuidebook() }]}
      />
    </ServicePageFrame>
  );
});

const PassengerPass = observer(function PassengerPass({ passenger }: { passenger: ServicePassenger }) {
  const page = useCtrl(BookingMultiAttractionPassCtrl);
  const { name, passengerTypeCode = "", offered, travelerId } = passenger;
  const title = `${name} (${typeText(passengerTypeCode)})`;
  if (!offered.length)
    return <ServiceNoteRow name={title} note={translate("booking_unable_to_select_service")} />;
  const pass = page.selection.chosenBy(passenger).at(-1)?.service;
  const percent = offered.map((service) => percentSaved(priceFor(service, travelerId))).find(Boolean) ?? 0;
  return (
    <fieldset className={styles.passenger}>
      <legend>
        {name} <span>({typeText(passengerTypeCode)})</span> <DiscountTag percent={percent} />
      </legend>
      <SelectorField
        label={translate("booking_number_of_days")}
        value={pass && page.nameOf(pass)}
        onTap={() => page.choosePass(passenger)}
      />
    </fieldset>
  );
});
