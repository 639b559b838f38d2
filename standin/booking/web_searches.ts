import type { PassengerType } from "#/travel/lists/passenger_types";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { bearerOf } from "../core/tokens";
import { type Member, memberOf } from "../member/members";
import { type AskedBound, askedBound } from "./fares_search";
import { portalRequests } from "./portal_service";

export type Fields = Readonly<Record<string, string>>;

/** What the web booking was opened with last, and the references of what has been bought since, by what was sent for it. */
export const webSearch = slot((): { fields: Fields; bought: Map<string, string> } => ({
  fields: {},
  bought: new Map(),
}));

/** All that the app has sent along. */
export function receivedFields(call: Call): Fields {
  const received = call.body<Fields | null>() ?? (call.query as Fields);
  return { ...received, ...call.memory(portalRequests).get(received.ENC ?? "") };
}

export interface Direction {
  readonly origin: string;
  readonly destination: string;
  readonly date: string;
}

/** The app sends a search as one list, or by numbered parameters. */
export function directionsOf({ ITINERARIES, ...fields }: Fields): readonly Direction[] {
  if (ITINERARIES) {
    const listed = JSON.parse(ITINERARIES) as readonly Fields[];
    return listed.map(({ originLocationCode = "", destinationLocationCode = "", departureDate = "" }) => ({
      origin: originLocationCode,
      destination: destinationLocationCode,
      date: departureDate.slice(0, 10),
    }));
  }
  return PLACES.flatMap((place) => {
    const [origin, destination, date] = ["B_LOCATION", "E_LOCATION", "B_DATE"].map(
      (name) => fields[`${name}_${place}`] ?? "",
    ) as [string, string, string];
    return origin && date ? [{ origin, destination, date: dateOf(date) }] : [];
  });
}

const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** A date such as "202702101200" as "2027-02-10". */
export const dateOf = (text = ""): string => text.replace(/^(\d{4})(\d\d)(\d\d).*/, "$1-$2-$3");

/** The type of each traveller, infants last. */
export function typesOf({ TRAVELERS, ...fields }: Fields): readonly PassengerType[] {
  if (TRAVELERS)
    return (JSON.parse(TRAVELERS) as readonly { readonly passengerTypeCode: PassengerType }[]).map(
      ({ passengerTypeCode }) => passengerTypeCode,
    );
  const typed = PLACES.flatMap((place) => (fields[`TRAVELLER_TYPE_${place}`] as PassengerType) ?? []);
  return [...typed, ...PLACES.flatMap((place) => (fields[`HAS_INFANT_${place}`] ? ["INF" as const] : []))];
}

export const isWithPoints = ({ IS_REDEMPTION }: Fields): boolean => IS_REDEMPTION === "TRUE";

/** Fare families of cabins by their letters, and of those paid with points. */
const FARE_FAMILIES: Readonly<Record<string, string>> = {
  B: "CFFBUS",
  F: "CFFFIRST",
  CFFJMILES: "CFFBUS",
  CFFFMILES: "CFFFIRST",
  CFFBUS: "CFFBUS",
  CFFFIRST: "CFFFIRST",
};

/** One direction as the booking engine searches for it, after the flights chosen before. */
export function askedDirection(fields: Fields, place: number, chosen: readonly string[]): AskedBound {
  const { COMMERCIAL_FARE_FAMILY_1, CABIN = "", LIST_CORPORATE_NUMBER_1_1, ALWAYS_ON_CAMPAIGN } = fields;
  return askedBound(
    {
      itineraries: directionsOf(fields).map(({ origin, destination, date }, index) => ({
        originLocationCode: origin,
        destinationLocationCode: destination,
        departureDate: date,
        isRequestedBound: index === place,
      })) as Parameters<typeof askedBound>[0]["itineraries"],
      travelers: typesOf(fields).map((passengerTypeCode) => ({ passengerTypeCode })),
      commercialFareFamilies: [FARE_FAMILIES[COMMERCIAL_FARE_FAMILY_1 ?? CABIN] ?? "CFFECO"],
      promotionCode: LIST_CORPORATE_NUMBER_1_1,
      selectedBoundId: chosen.at(-1),
    },
    { flowCode: ALWAYS_ON_CAMPAIGN === "TRUE" ? "qvt app" : undefined },
  );
}

/** The member by the token that the app has brought along: a name or a number alone proves nothing. */
export function searchingMember(call: Call, { VUZUDUDU_TOKEN }: Fields): Member | undefined {
  const id = bearerOf(call.browser, `Bearer ${VUZUDUDU_TOKEN}`, "member");
  return id === undefined ? undefined : memberOf(call.browser, id);
}
