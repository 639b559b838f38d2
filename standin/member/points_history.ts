import type { Text } from "../home/local_content";
import { chance } from "../timetable/chance";
import { type PointsMovement, tierYear, validSince } from "./points";

/** What a flight between London and another city brings. */
const flights = [
  { city: ["Singapore", "Singapour"], elite: 8, pelora: 6780 },
  { city: ["Lisbon", "Lisbonne"], elite: 2, pelora: 980 },
  { city: ["New York", "New York"], elite: 5, pelora: 3460 },
  { city: ["Edinburgh", "Édimbourg"], elite: 1, pelora: 330 },
] as const;
const [, , , shortFlight] = flights;

/** What else brings and takes points in the course of a year. */
const others = [
  [["Corvessa card purchases", "Achats avec la carte Corvessa"], 2130],
  [["Hotel Miradouro, Lisbon", "Hôtel Miradouro, Lisbonne"], 480],
  [["Hotel stay at a rate without points", "Nuit d'hôtel à un tarif sans points"], 0],
  [["Corvessa card purchases", "Achats avec la carte Corvessa"], 1640],
  [["Car hire, Nice airport", "Location de voiture, aéroport de Nice"], 350],
  [["Corvessa card purchases", "Achats avec la carte Corvessa"], 1980],
  [["Points used: London to Nice", "Points utilisés : Londres – Nice"], -2500],
] as const;

const DAY = 86_400_000;

/** All that is still valid of some years in which a member earned these elite points, the current year first. */
export function pointsHistory(id: string, elite: readonly number[]): PointsMovement[] {
  return elite
    .flatMap((points, yearsAgo) => {
      const { from, to } = tierYear(yearsAgo);
      const length = Math.min(to.getTime(), Date.now() - DAY) - from.getTime();
      const spread = <Each>(
        all: readonly Each[],
        movementsOf: (each: Each, at: number) => PointsMovement[],
      ) =>
        all.flatMap((each, place) => movementsOf(each, from.getTime() + (length * (place + 1)) / all.length));
      return [
        ...spread(flightsFor(points), ({ title, elite, pelora }, at) => [
          { title, type: "pelora", points: pelora, at },
          { title, type: "elite", points: elite, at },
        ]),
        ...spread(others, ([title, usual], at) => {
          const points = usual < 0 ? usual : Math.round(usual * (0.5 + chance(`${id} ${yearsAgo} ${usual}`)));
          return [{ title, type: "pelora", points, at: at - DAY }];
        }),
      ];
    })
    .filter(({ at }) => at >= validSince().getTime())
    .sort((one, other) => other.at - one.at);
}

/** As many flights, there and back by turns, as it takes to earn just these elite points. */
function flightsFor(elite: number) {
  const flown: { title: Text; elite: number; pelora: number }[] = [];
  let left = elite;
  while (left > 0) {
    const place = flown.length;
    const wanted = flights[Math.floor(place / 2) % flights.length] ?? shortFlight;
    const { city, ...points } = wanted.elite <= left ? wanted : shortFlight;
    flown.push({ title: titleOf(city, place % 2 === 1), ...points });
    left -= points.elite;
  }
  return flown;
}

const titleOf = ([english, french]: Text, isBack: boolean): Text =>
  isBack ? [`${english} to London`, `${french} – Londres`] : [`London to ${english}`, `Londres – ${french}`];
