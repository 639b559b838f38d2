import * as v from "valibot";
import { allKeys, lenient } from "#/core/records";
import { type NamedPassportField, passportFieldList } from "./passport_fields";

const text = lenient(v.string());

const TravelerName = allKeys(v.object({ firstName: text, middleName: text, lastName: text, title: text }));

const passportTexts = Object.fromEntries(passportFieldList.map(({ inCart }) => [inCart, text])) as Record<
  NamedPassportField["inCart"],
  typeof text
>;

const TravelerPassport = v.object({ id: text, nationalityCode: text, ...passportTexts });

const FrequentFlyerCard = v.object({
  id: text,
  companyCode: text,
  cardNumber: text,
  tierLevel: text,
  priorityCode: text,
});

/** A traveller of a cart or an order. What has a wrong type counts as absent, so that the rest can still be read. */
export const BookingTraveler = v.object({
  /** The code of a `PassengerType`. */
  passengerTypeCode: text,
  id: text,
  /** The adult that an infant travels with. */
  accompanyingTravelerId: text,
  name: lenient(TravelerName),
  dateOfBirth: text,
  gender: text,
  nationalityCode: text,
  passport: lenient(TravelerPassport),
  frequentFlyerCard: lenient(FrequentFlyerCard),
});
export type BookingTraveler = v.InferOutput<typeof BookingTraveler>;
