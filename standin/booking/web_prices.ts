import type { PassengerType } from "#/travel/lists/passenger_types";
import type { Call } from "../core/call";
import { inLanguageOf, type Text } from "../home/local_content";
import { kilometresBetween } from "../timetable/airports";
import { priceIn } from "../web/hosted_page";
import { travelersOf } from "./carts";
import { decimalsOf, type Offer } from "./fares";
import { priceFor } from "./served_bounds";
import { type Fields, isWithPoints, typesOf } from "./web_searches";

const TYPES: Readonly<Record<PassengerType, Text>> = {
  ADT: ["Adult", "Adulte"],
  C15: ["Teenager", "Adolescent"],
  CHD: ["Child", "Enfant"],
  INF: ["Infant", "Bébé"],
};

/** Names such as "Adult 1", "Adult 2", "Child 1". */
export function namesOf(call: Call, types: readonly PassengerType[]): readonly string[] {
  const say = inLanguageOf(call);
  return types.map((type, place) => {
    const count = types.slice(0, place + 1).filter((other) => other === type).length;
    return `${say(TYPES[type])} ${count}`;
  });
}

/** Who travels together. People who travel alone know that. */
export function partyOf(call: Call, fields: Fields): readonly string[] {
  const types = typesOf(fields);
  return types.length > 1 ? namesOf(call, types) : [];
}

/** The points for all who travel. Infants sit on a lap and need none. */
export const pointsFor = (fields: Fields, offers: readonly Offer[]): number =>
  typesOf(fields).filter((type) => type !== "INF").length *
  offers.reduce((sum, { journey, family }) => {
    const [from, to] = [journey.flights[0].departure, (journey.flights.at(-1) ?? journey.flights[0]).arrival];
    return sum + Math.ceil((kilometresBetween(from.airport, to.airport) * family.factor) / 200) * 500;
  }, 0);

/** What everybody pays for some flights. All is sold in the currency of the country where the first one leaves. */
export function priceText(
  call: Call,
  fields: Fields,
  offers: readonly Offer[],
  before: readonly Offer[] = [],
): string {
  const say = inLanguageOf(call);
  if (isWithPoints(fields)) return pointsText(call, pointsFor(fields, offers));
  const travelers = travelersOf(typesOf(fields));
  const { total = 0, currencyCode = "" } = priceFor(travelers, [...before, ...offers]);
  const paidBefore = before.length ? (priceFor(travelers, before).total ?? 0) : 0;
  const decimals = decimalsOf(currencyCode);
  const price = priceIn(call, currencyCode, ((total - paidBefore) / 10 ** decimals).toFixed(decimals));
  return typesOf(fields).length > 1 ? `${price} ${say(["for all", "pour tous"])}` : price;
}

export const pointsText = (call: Call, points: number): string => {
  const say = inLanguageOf(call);
  return `${points.toLocaleString(say(["en-GB", "fr-FR"]))} ${say(["Pelora points", "points Pelora"])}`;
};
