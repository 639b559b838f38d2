import { normaliseTravelerTitle } from "#/booking/model/known_travelers";
import type { LightLoginTraveler } from "#/booking/model/light_login";
import { AppInfo } from "#/core/app_info";
import { type CalendarDay, daysBetween } from "#/core/dates/calendar_days";
import { splitLocale } from "#/core/locale_names";
import { type CabinClass, cabins } from "#/travel/lists/cabins";
import { PassengerType } from "#/travel/lists/passenger_types";
import { codeOfTripType, TripType } from "#/travel/lists/trip_types";

/** A search, and whom the app knows, with the values that the airline's web booking takes as parameters. */
export interface PortalBooking {
  readonly country: string | undefined;
  /** The locale of the app, in either form. */
  readonly locale: string;
  /** The id by which the airline's reports know the visitor. */
  readonly visitorId: string;
  readonly tripType: TripType;
  /** Passenger types in their order. */
  readonly passengers: readonly string[];
  readonly itineraries: readonly PortalItinerary[];
  readonly cabin: CabinClass;
  /** Whether the booking is paid with points. */
  readonly isRedemption: boolean;
  readonly promotionCode?: string | undefined;
  /** The member. Nothing for guests. */
  readonly member?: PortalMember | undefined;
}

export interface PortalItinerary {
  readonly origin?: string | undefined;
  readonly destination?: string | undefined;
  readonly date?: CalendarDay | undefined;
}

export interface PortalMember {
  readonly userId: string;
  readonly token?: string | undefined;
  /** Whether the member gets the programme's lasting discount. */
  readonly hasCampaign: boolean;
  /** The people whom the app knows. The member comes first. */
  readonly travelers: readonly LightLoginTraveler[];
}

type Parameters = Readonly<Record<string, string | undefined>>;

/** Decides, alone in the app, what is sent and when. The gateway adds the portal's password. */
export function buildPortalParameters(booking: PortalBooking): Record<string, string> {
  const { version } = AppInfo;
  const { isRedemption, member, promotionCode } = booking;
  return known({
    COUNTRY_SITE: booking.country?.toUpperCase() || "GB",
    LANGUAGE: portalLanguageForLocale(booking.locale),
    RODEV: version,
    APPV: version,
    REQUEST_VERSION: "1",
    AMCVID_ECID: booking.visitorId,
    TRIP_TYPE: codeOfTripType(booking.tripType).toUpperCase(),
    SO_SITE_ALPI_AUTOPREFIL: flag(isRedemption),
    ...passengerParameters(booking.passengers),
    ...itineraryParameters(booking),
    ...(promotionCode && {
      LIST_CORPORATE_NUMBER_1_1: promotionCode,
      TYPE_OF_CORPORATE_FARE_1: "2",
      IS_PRICE_BY_INPUT_1: "TRUE",
    }),
    loggedin: flag(member !== undefined),
    ...(member && memberParameters(member, isRedemption)),
  });
}

const flag = (isSet: boolean): string => (isSet ? "TRUE" : "FALSE");

const known = (parameters: Parameters): Record<string, string> =>
  Object.fromEntries(
    Object.entries(parameters).filter((entry): entry is [string, string] => entry[1] !== undefined),
  );

function passengerParameters(types: readonly string[]): Parameters {
  const others = types.filter((type) => type !== PassengerType.infant);
  const infants = types.filter((type) => type === PassengerType.infant);
  return Object.fromEntries([
    ...infants.map((_, index) => [`HAS_INFANT_${index + 1}`, "TRUE"]),
    ...others.map((type, index) => [`TRAVELLER_TYPE_${index + 1}`, type]),
  ]);
}

function itineraryParameters({ itineraries, tripType, cabin, isRedemption }: PortalBooking): Parameters {
  const places = itineraries.flatMap(({ origin = "", destination = "", date }, index) => [
    [`B_LOCATION_${index + 1}`, origin],
    [`E_LOCATION_${index + 1}`, destination],
    [`B_DATE_${index + 1}`, portalDate(date)],
  ]);
  return {
    ...Object.fromEntries(places),
    ...(tripType === TripType.multiCity
      ? { CABIN: cabin, DISPLAY_TYPE: "2", PRICING_TYPE: "O" }
      : {
          COMMERCIAL_FARE_FAMILY_1: cabins[cabin][isRedemption ? "awardFamily" : "fareFamily"],
          DATE_RANGE_QUALIFIER_1: "C",
          DATE_RANGE_QUALIFIER_2: "C",
          DATE_RANGE_VALUE_2: "3",
          DATE_RANGE_VALUE_1: daysBefore(itineraries[0]?.date),
        }),
  };
}

/** How many days earlier than wanted people may leave: three at most, and fewer when the day is near, but always one. */
function daysBefore(date: CalendarDay | undefined): string | undefined {
  if (!date) return undefined;
  const days = daysBetween(new Date(), new Date(`${date}T00:00`));
  return String(days < 3 ? days + 1 : 3);
}

const portalDate = (date: CalendarDay | undefined): string | undefined =>
  date && `${date.replaceAll("-", "")}0000`;

function memberParameters({ userId, token, hasCampaign, travelers }: PortalMember, isRedemption: boolean) {
  return {
    VUZUDUDU_TOKEN: token || undefined,
    NUMBER_OF_PROFILES: String(travelers.length),
    IS_REDEMPTION: flag(isRedemption),
    ...(isRedemption
      ? { SO_SITE_AWARD_CONVERTER_MODE: "MILES", SO_SITE_FP_CONVERT_TO_MILES: "TRUE" }
      : { DIRECT_LOGIN: "YES", PAYMENT_TYPE: "CC1" }),
    ALWAYS_ON_CAMPAIGN: hasCampaign ? "TRUE" : undefined,
    USER_ID: userId,
    FF_CARD_NUMBER_1:
      travelers.find(({ isPrimaryTraveler }) => isPrimaryTraveler)?.frequentFlyerCard?.cardNumber ||
      undefined,
    ...Object.assign({}, ...travelers.map((traveler, index) => travelerParameters(traveler, index + 1))),
  };
}

function travelerParameters(traveler: LightLoginTraveler, n: number): Parameters {
  const { name, frequentFlyerCard: card, dateOfBirth, contacts, milesAssetBalance } = traveler;
  const { phone, email } = contacts?.mainContact ?? {};
  const dialCode = phone?.countryPhoneExtension;
  const parameters = {
    [`TITLE_${n}`]: normaliseTravelerTitle(name?.title),
    [`FIRST_NAME_${n}`]: name?.firstName,
    [`LAST_NAME_${n}`]: name?.lastName,
    [`GENDER_${n}`]: portalGender(traveler.gender),
    [`DATE_OF_BIRTH_${n}`]: portalDate(dateOfBirth),
    [`NATIONALITY_${n}`]: traveler.nationalityCode,
    [`PREF_AIR_FREQ_AIRLINE_${n}_1`]: card?.companyCode,
    [`PREF_AIR_FREQ_NUMBER_${n}_1`]: card?.cardNumber,
    [`FF_TIER_LEVEL_NAME_${n}`]: card?.tierLevel,
    [`PREF_AIR_FREQ_MILES_${n}_1`]: milesAssetBalance?.find(({ assetType }) => assetType === "Points")
      ?.assetValue,
    [`CONTACT_POINT_EMAIL_${n}`]: email?.address,
    [`NOTIF_OVERSEAS_CODE_${n}_1`]: dialCode && (dialCode.startsWith("+") ? dialCode : `+${dialCode}`),
    [`NOTIF_VALUE_${n}_1`]: phone?.number,
    [`USER_TYPE_${n}`]: traveler.isPrimaryTraveler ? undefined : passengerTypeAt(dateOfBirth),
  };
  return Object.fromEntries(Object.entries(parameters).filter(([, value]) => value));
}

function portalGender(gender: string | undefined): string | undefined {
  const lower = gender?.toLowerCase();
  return lower && ({ male: "M", female: "F" }[lower] ?? lower);
}

/** The type of a passenger by age. The portal counts years of 365 days. */
function passengerTypeAt(dateOfBirth: CalendarDay | undefined): PassengerType {
  if (!dateOfBirth) return PassengerType.adult;
  const age = Math.floor(daysBetween(new Date(`${dateOfBirth}T00:00`), new Date()) / 365);
  if (age === 0 || age === 1) return PassengerType.infant;
  return age >= 2 && age <= 11 ? PassengerType.child : PassengerType.adult;
}

/** Codes of countries that have a new name since. */
const formerCountries: Readonly<Record<string, string>> = {
  BU: "MM",
  DD: "DE",
  FX: "FR",
  TP: "TL",
  YD: "YE",
  ZR: "CD",
};

/** The portal's "LANGUAGE", which is a country as a rule. */
export function portalLanguageForLocale(locale: string): string {
  const { language, country } = splitLocale(locale.toUpperCase());
  if (language === "ZH") return country === "HANT" ? "TW" : "CN";
  if (language === "KO") return "KO";
  return formerCountries[country] ?? country;
}
