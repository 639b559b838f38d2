import { observer } from "mobx-react-lite";
import { CartCtrl } from "#/booking/cart/cart_ctrl";
import type { CartPassengerRow } from "#/booking/cart/rules/cart_summary";
import { companionText } from "#/booking/confirmation/rules/passenger_texts";
import { ContactCard } from "#/booking/shared/cards/contact_card";
import { fullNameOf, initialsOf, shortNameOf } from "#/core/people_names";
import { withColon } from "#/design/base/texts/with_colon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import { TravellerRow } from "#/travel/travellers/traveller_row";
import styles from "./cart_passengers.module.css";
import { CartSection } from "./cart_section";

/** Everybody who travels, and how they can be reached. */
export const CartPassengers = observer(function CartPassengers() {
  const cart = useCtrl(CartCtrl);
  const { passengers, mainContact, emergencyContact, isOrdered } = cart.summary;
  const namesakes = numbersOfNamesakes(passengers.map(({ traveler }) => traveler));
  if (!passengers.length) return null;
  return (
    <CartSection
      title={translate("booking_passenger_details")}
      onEdit={isOrdered ? undefined : () => cart.editPassengers()}
    >
      {passengers.map((passenger, place) => (
        <PassengerRow
          key={passenger.traveler.id ?? place}
          passenger={passenger}
          number={namesakes.get(passenger.traveler.id)}
          numberOfAdult={namesakes.get(passenger.adult?.id)}
        />
      ))}
      {mainContact && <ContactCard title={translate("booking_primary_contact_cart")} {...mainContact} />}
      {emergencyContact && (
        <ContactCard title={translate("booking_emergency_contact_cart")} {...emergencyContact} />
      )}
    </CartSection>
  );
});

const typeKeys: Readonly<Record<string, string>> = {
  ADT: "booking_adult",
  CHD: "booking_child",
  INF: "booking_infant",
  C15: "booking_pax_info_pax_type_C15",
};

/** Places in the list of an avatar's colours. */
const AVATAR_OF_WOMEN = 2;
const AVATAR_OF_OTHERS = 5;

interface RowProps {
  passenger: CartPassengerRow;
  /** The number that tells the passenger from somebody else with the same name. */
  number: number | undefined;
  numberOfAdult: number | undefined;
}

const PassengerRow = observer(function PassengerRow({ passenger, number, numberOfAdult }: RowProps) {
  const { traveler, ordinal, adult } = passenger;
  const { name, gender, frequentFlyerCard: card, passengerTypeCode = "" } = traveler;
  const key = typeKeys[passengerTypeCode];
  const type = key ? translate(key) : "";
  // A programme alone comes with everybody, infants too.
  const cardNumber =
    passengerTypeCode !== "INF" && card?.cardNumber && `${card.companyCode ?? ""}${card.cardNumber}`;
  return (
    <TravellerRow
      place={gender?.toLowerCase() === "female" ? AVATAR_OF_WOMEN : AVATAR_OF_OTHERS}
      name={name ? numbered(fullNameOf(name), number) : `${type} ${ordinal}`.trim()}
      initials={name ? initialsOf(name) : undefined}
      // The airline leaves out the adult's middle name here.
      companion={companionText(adult ? numbered(shortNameOf(adult.name), numberOfAdult) : "")}
      type={type.toUpperCase()}
    >
      {!name && <span className={styles.incomplete}>{ownText`NOT COMPLETED`}</span>}
      {name && cardNumber && (
        <span className={styles.card}>
          {withColon(translate("booking_frequent_flyer_card_text"))} {cardNumber}
        </span>
      )}
    </TravellerRow>
  );
});
