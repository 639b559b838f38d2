import type { Text } from "../home/local_content";
import { formerPurchases } from "../loyalty/former_purchases";
import { airportNames } from "../timetable/airport_names";
import { airportOf } from "../timetable/airports";
import { chance } from "../timetable/chance";
import { daytimeOf } from "./dates";
import { peloraPointsBetween } from "./flight_points";
import type { FlownTrip } from "./flown_trips";
import { type PointsMovement, validSince } from "./points";

/** How people earn or use points where they have flown to, with the usual number. */
const stays = [
  [["Hotel stay", "Nuit d'hôtel"], 480],
  [["Car hire", "Location de voiture"], 350],
  [["Hotel stay at a rate without points", "Nuit d'hôtel à un tarif sans points"], 0],
  [["Points used for a hotel", "Points utilisés pour un hôtel"], -2500],
] as const;

const BOUGHT: Text = ["Bought points", "Points achetés"];

/** What members get for each friend who joins. */
export const JOINING = 500;

/** The points that a friend brings by joining. */
export const friendJoined = (at: number): PointsMovement => ({
  title: FRIEND,
  at,
  type: "pelora",
  points: JOINING,
});

const DAY = 86_400_000;

const FRIEND: Text = ["A friend has joined", "Un ami a rejoint Pelora"];

/** How many friends have followed a member's invitation: each of them has brought points. */
export const friendsIn = (movements: readonly PointsMovement[]): number =>
  movements.filter(({ title }) => title === FRIEND).length;

/**
 * Points from elsewhere than flights: from every other trip, from purchases, from friends who have joined so many days ago, and a
 * bill each month for whoever has the airline's card.
 */
export function pointsHistory(
  member: string,
  trips: readonly FlownTrip[],
  hasCard: boolean,
  friends: readonly number[] = [],
): PointsMovement[] {
  const ofTrips = trips.flatMap(({ reference, bounds: [out, back] }): PointsMovement[] => {
    const stay = stays[Math.floor(chance(`stay ${reference}`) * stays.length * 2)];
    const [home, airport] = [out?.[0], back?.[0]].map((code = "") => airportOf(code));
    if (!stay || !back || !home || !airport) return [];
    const [[english, french], usual] = stay;
    // Nobody spends more than the flight there has brought.
    const points =
      usual > 0
        ? Math.round(usual * (0.5 + chance(reference)))
        : Math.max(usual, -peloraPointsBetween(home, airport));
    const at = daytimeOf(Date.now() + back[2] * DAY, reference);
    const [inEnglish, inFrench] = ["en", "fr"].map((language) => airportNames(airport, language).city);
    return [{ title: [`${english}, ${inEnglish}`, `${french}, ${inFrench}`], at, type: "pelora", points }];
  });
  const bought = formerPurchases()
    .filter(({ memberId, status }) => memberId === member && status === "completed")
    .map(({ at, quantity }): PointsMovement => ({ title: BOUGHT, at, type: "pelora", points: quantity }));
  const invited = friends.map((days) =>
    friendJoined(daytimeOf(Date.now() - days * DAY, `${member} ${days}`)),
  );
  return [...ofTrips, ...bought, ...invited, ...(hasCard ? cardPurchases(member) : [])].sort(
    (one, other) => other.at - one.at,
  );
}

/** Points for purchases with the airline's card, one bill a month. */
const cardPurchases = (member: string): PointsMovement[] =>
  Array.from({ length: 37 }, (_, month): PointsMovement => {
    const name = `${member} ${month}`;
    return {
      title: ["Corvessa card purchases", "Achats avec la carte Corvessa"],
      at: daytimeOf(validSince(month).getTime() + 13 * DAY, name),
      type: "pelora",
      points: 900 + Math.round(chance(name) * 1400),
    };
  }).filter(({ at }) => at < Date.now());
