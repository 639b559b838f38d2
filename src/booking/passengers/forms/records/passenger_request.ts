import type { PassengerFormValues } from "./passenger_form_values";

/** What changes one traveller of a cart. A part that is left out stays as it is there. */
export function buildPassengerRequest(passenger: PassengerFormValues) {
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
      documentNumber: passenger.documentNumber,
      expiryDate: passenger.documentExpiry,
      issuanceCountryCode: passenger.documentCountry?.alpha2Code,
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
export type BookingPassengerRequest = ReturnType<typeof buildPassengerRequest>;

const unlessEmpty = <Part extends Readonly<Record<string, string | undefined>>>(part: Part) =>
  Object.values(part).some(Boolean) ? part : undefined;

/** The numbers of this programme have eleven digits. People leave out the zeros they begin with. */
const withLeadingZeros = (number: string | undefined) =>
  number?.length === 9 || number?.length === 10 ? number.padStart(11, "0") : number;
