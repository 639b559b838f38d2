import { type NamedPassportField, passportFieldList } from "#/booking/model/passport_fields";
import type { BookingTraveler } from "#/booking/model/traveler";
import { namesOf } from "#/core/people_names";
import { passengerOf } from "./known_passengers";
import type { PassengerFormValues } from "./passenger_form_values";
import type { PassengerLists } from "./passenger_lists";

/**
 * The request that changes one traveller of a cart. A part that is left out stays there as it is. So all that people have taken
 * back of whom the cart has (`stored`) goes out empty, and when somebody else takes that place, all that isn't known of the new
 * person.
 */
export function buildPassengerRequest(
  passenger: PassengerFormValues,
  stored: BookingTraveler,
  lists: PassengerLists,
) {
  const request = requestOf(passenger);
  const isSomebodyElse = stored.name?.lastName && !isSameName(stored.name, request.name);
  // Nobody has taken back what the form couldn't show, such as a country that its list lacks.
  const known = isSomebodyElse ? stored : requestOf(passengerOf(stored, lists));
  return {
    ...request,
    name: overwritten(known.name, request.name),
    dateOfBirth: request.dateOfBirth ?? emptied(known.dateOfBirth),
    gender: request.gender ?? emptied(known.gender),
    passport: overwritten(known.passport, request.passport),
    frequentFlyerCard: overwritten(stored.frequentFlyerCard, request.frequentFlyerCard),
  };
}

function requestOf(passenger: PassengerFormValues) {
  const { programme, frequentFlyerNumber: number } = passenger;
  return {
    passengerTypeCode: passenger.passengerType,
    name: unlessEmpty({
      firstName: passenger.firstName,
      middleName: passenger.middleName,
      lastName: passenger.lastName,
      title: passenger.title?.code,
    }),
    accompanyingTravelerId: passenger.accompanyingAdult?.travellerId,
    dateOfBirth: passenger.dateOfBirth,
    gender: passenger.gender,
    passport: unlessEmpty({
      ...Object.fromEntries(passportFieldList.map((field) => [field.inCart, passportText(passenger, field)])),
      nationalityCode: passenger.nationality?.alpha2Code,
    }),
    frequentFlyerCard: unlessEmpty({
      companyCode: programme?.airlineCode,
      cardNumber: programme?.airlineCode === "EK" ? withLeadingZeros(number) : number,
      tierLevel: passenger.tierLevel,
      priorityCode: passenger.priorityCode,
    }),
  };
}

const passportText = (passenger: PassengerFormValues, field: NamedPassportField): string | undefined =>
  field.kind === "country" ? passenger[field.name]?.alpha2Code : passenger[field.name];

export type BookingPassengerRequest = ReturnType<typeof buildPassengerRequest>;

type Texts = Readonly<Record<string, string | undefined>>;

const isSameName = (one: Texts, other: Texts | undefined): boolean =>
  namesOf(one).toLowerCase() === namesOf(other).toLowerCase();

const emptied = (text: string | undefined) => (text ? "" : undefined);

/** A part of the traveller in which all that is gone is empty. The cart's own ids stay out: they aren't ours to change. */
function overwritten(before: Texts | undefined, after: Texts | undefined): Texts | undefined {
  const { id, ...known } = before ?? {};
  const empty = Object.entries(known).map(([name, text]) => [name, after?.[name] ?? emptied(text)]);
  return before || after ? { ...after, ...Object.fromEntries(empty) } : undefined;
}

/** A part of the traveller without the blanks that keyboards add behind a word; nothing when all of it is empty. */
function unlessEmpty(part: Texts): Texts | undefined {
  const texts = Object.entries(part).map(([name, text]) => [name, text?.trim()] as const);
  return texts.some(([, text]) => text) ? Object.fromEntries(texts) : undefined;
}

/** The number of a programme whose numbers have eleven digits. People leave out the zeros they begin with. */
const withLeadingZeros = (number: string | undefined) =>
  number?.length === 9 || number?.length === 10 ? number.padStart(11, "0") : number;
