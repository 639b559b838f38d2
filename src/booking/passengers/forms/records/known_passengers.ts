import type { LightLoginTraveler } from "#/booking/model/light_login";
import { type NamedPassportField, passportFieldList } from "#/booking/model/passport_fields";
import type { BookingTraveler } from "#/booking/model/traveler";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { passengerTypes } from "#/travel/lists/passenger_types";
import { BookingPaxGender, type PassengerFormValues } from "./passenger_form_values";
import { findByCode, type PassengerLists } from "./passenger_lists";
import { genderFromTitle } from "./passenger_names";

/** The cart's travellers in the order in which they are shown. */
export function buildPassengerRecords(
  lists: PassengerLists,
  travelers: readonly BookingTraveler[] = [],
): readonly PassengerFormValues[] {
  const passengers = sortTravellersByPaxType(travelers).map((traveler) => passengerOf(traveler, lists));
  return passengers.map((passenger) => {
    const adultId = passenger.accompanyingAdult?.travellerId;
    const adult = adultId && passengers.find(({ travellerId }) => travellerId === adultId);
    return adult ? { ...passenger, accompanyingAdult: adult } : passenger;
  });
}

/** Travellers with adults first, infants last. Within a type the numbers in the ids decide. */
export function sortTravellersByPaxType(travelers: readonly BookingTraveler[]): readonly BookingTraveler[] {
  const types: readonly (string | undefined)[] = passengerTypes;
  const typeOf = ({ passengerTypeCode }: BookingTraveler) =>
    types.includes(passengerTypeCode) ? types.indexOf(passengerTypeCode) : types.length;
  const numberOf = ({ id }: BookingTraveler) => Number(/\d+/.exec(id ?? "")?.[0] ?? Number.MAX_VALUE);
  return [...travelers].sort((one, other) => typeOf(one) - typeOf(other) || numberOf(one) - numberOf(other));
}

export function passengerOf(traveler: BookingTraveler, lists: PassengerLists): PassengerFormValues {
  const { name, passport, frequentFlyerCard: card, accompanyingTravelerId } = traveler;
  return {
    travellerId: traveler.id,
    passengerType: passengerTypes.find((type) => type === traveler.passengerTypeCode),
    accompanyingAdult: accompanyingTravelerId ? { travellerId: accompanyingTravelerId } : undefined,
    title: findByCode(lists.titles, ({ code }) => code, name?.title),
    firstName: name?.firstName,
    middleName: name?.middleName,
    lastName: name?.lastName,
    dateOfBirth: readCalendarDay(traveler.dateOfBirth),
    gender: BookingPaxGender.byName(traveler.gender),
    nationality: countryOf(lists, passport?.nationalityCode),
    ...readPassport(lists, ({ inCart }) => passport?.[inCart]),
    programme: programmeOf(lists, card?.companyCode),
    frequentFlyerNumber: card?.cardNumber,
    tierLevel: card?.tierLevel,
    priorityCode: card?.priorityCode,
  };
}

/** The people whose details can be taken over with one tap: the member and those the member travels with. */
export const buildOfferedTravellers = (
  lists: PassengerLists,
  travellers: readonly LightLoginTraveler[] = [],
): readonly PassengerFormValues[] =>
  travellers.map(({ name, passport, frequentFlyerCard: card, ...traveller }, savedTravellerIndex) => {
    const title = findByCode(lists.titles, ({ code }) => code, name?.title);
    return {
      savedTravellerIndex,
      title,
      firstName: name?.firstName,
      middleName: name?.middleName,
      lastName: name?.lastName,
      dateOfBirth: traveller.dateOfBirth,
      // Companions come without a gender: only their title tells it.
      gender: BookingPaxGender.byName(traveller.gender) ?? (title && genderFromTitle(title)),
      nationality: countryOf(lists, traveller.nationalityCode),
      ...readPassport(lists, ({ ofKnown }) => ofKnown?.(passport)),
      programme: programmeOf(lists, card?.companyCode),
      frequentFlyerNumber: card?.cardNumber,
      isMember: traveller.isPrimaryTraveler,
    };
  });

function readPassport(
  lists: PassengerLists,
  textOf: (field: NamedPassportField) => string | undefined,
): PassengerFormValues {
  const read = (field: NamedPassportField) => {
    const text = textOf(field);
    if (field.kind === "country") return countryOf(lists, text);
    return field.kind === "expiry" ? readCalendarDay(text) : text;
  };
  return Object.fromEntries(passportFieldList.map((field) => [field.name, read(field)]));
}

const countryOf = ({ countries }: PassengerLists, code: string | undefined) =>
  findByCode(countries, ({ alpha2Code }) => alpha2Code, code);

const programmeOf = ({ programmes }: PassengerLists, code: string | undefined) =>
  findByCode(programmes, ({ airlineCode }) => airlineCode, code);
