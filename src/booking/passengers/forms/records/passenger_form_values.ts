import { type NamedPassportField, passportFieldList } from "#/booking/model/passport_fields";
import type { FrequentFlyerProgramOption, PassengerTitle } from "#/booking/model/titles_and_programmes";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import type { PassengerType } from "#/travel/lists/passenger_types";

export const BookingPaxGender = enumeration("BookingPaxGender", "male", "female");
export type BookingPaxGender = ValueOf<typeof BookingPaxGender>;

interface PassportValues {
  readonly text: string;
  readonly country: BookingCountry;
  readonly expiry: CalendarDay;
}

type PassportEntries = {
  readonly [Field in NamedPassportField as Field["name"]]?: PassportValues[Field["kind"]] | undefined;
};

/** A passenger as the forms know one: of the cart, or somebody whose details can be taken over. */
export interface PassengerFormValues extends PassportEntries {
  /** The id of the cart's traveller. */
  readonly travellerId?: string | undefined;
  /** The place of the saved traveller that the details came from. */
  readonly savedTravellerIndex?: number | undefined;
  readonly passengerType?: PassengerType | undefined;
  /** The adult with whom an infant travels. */
  readonly accompanyingAdult?: PassengerFormValues | undefined;
  readonly title?: PassengerTitle | undefined;
  /** The first name, with the middle names where one field is for both. */
  readonly firstName?: string | undefined;
  readonly middleName?: string | undefined;
  readonly lastName?: string | undefined;
  readonly dateOfBirth?: CalendarDay | undefined;
  readonly gender?: BookingPaxGender | undefined;
  readonly nationality?: BookingCountry | undefined;
  readonly programme?: FrequentFlyerProgramOption | undefined;
  readonly frequentFlyerNumber?: string | undefined;
  // The tier and the priority belong to the card. Only the airline knows them.
  readonly tierLevel?: string | undefined;
  readonly priorityCode?: string | undefined;
  /** Whether this is the signed-in member, among the travellers to choose from. */
  readonly isMember?: boolean | undefined;
}

/** Whether anything is known that only travel documents tell. Everybody but adults gives a date of birth anyway. */
export const hasDocumentValues = (passenger: PassengerFormValues): boolean =>
  Boolean(
    passenger.gender ||
      (passenger.passengerType === "ADT" && passenger.dateOfBirth) ||
      passenger.nationality ||
      passportFieldList.some(({ name }) => passenger[name]),
  );
