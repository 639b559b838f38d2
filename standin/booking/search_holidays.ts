import type { Text } from "../home/local_content";
import { addDays, weekday } from "../timetable/airport_time";

type Rule = readonly [name: Text, date: (year: number) => string];

const fixed = (name: Text, monthAndDay: string): Rule => [name, (year) => `${year}-${monthAndDay}`];

const fromEaster = (name: Text, days: number): Rule => [name, (year) => addDays(easter(year), days)];

/** The last Monday up to a day. */
const mondayBefore = (name: Text, monthAndDay: string): Rule => [
  name,
  (year) => {
    const day = `${year}-${monthAndDay}`;
    return addDays(day, -((weekday(day) + 6) % 7));
  },
];

const christmas = [
  fixed(["New Year's Day", "Jour de l'An"], "01-01"),
  fixed(["Christmas Day", "Noël"], "12-25"),
];
const easterDays = [
  fromEaster(["Good Friday", "Vendredi saint"], -2),
  fromEaster(["Easter Monday", "Lundi de Pâques"], 1),
];

const rules: Readonly<Record<string, readonly Rule[]>> = {
  GB: [
    ...christmas,
    ...easterDays,
    mondayBefore(["Early May bank holiday", "Jour férié de mai"], "05-07"),
    mondayBefore(["Spring bank holiday", "Jour férié de printemps"], "05-31"),
    mondayBefore(["Summer bank holiday", "Jour férié d'été"], "08-31"),
    fixed(["Boxing Day", "Lendemain de Noël"], "12-26"),
  ],
  FR: [
    ...christmas,
    fromEaster(["Easter Monday", "Lundi de Pâques"], 1),
    fixed(["Labour Day", "Fête du Travail"], "05-01"),
    fixed(["Victory Day", "Victoire 1945"], "05-08"),
    fromEaster(["Ascension Day", "Ascension"], 39),
    fixed(["Bastille Day", "Fête nationale"], "07-14"),
    fixed(["Assumption Day", "Assomption"], "08-15"),
    fixed(["All Saints' Day", "Toussaint"], "11-01"),
    fixed(["Armistice Day", "Armistice 1918"], "11-11"),
  ],
  DE: [
    ...christmas,
    ...easterDays,
    fixed(["Labour Day", "Fête du Travail"], "05-01"),
    fromEaster(["Ascension Day", "Ascension"], 39),
    fixed(["Day of German Unity", "Jour de l'Unité allemande"], "10-03"),
  ],
  US: [
    ...christmas,
    mondayBefore(["Memorial Day", "Jour du Souvenir"], "05-31"),
    fixed(["Independence Day", "Fête de l'Indépendance"], "07-04"),
    mondayBefore(["Labor Day", "Fête du Travail"], "09-07"),
  ],
  JP: [
    fixed(["New Year's Day", "Jour de l'An"], "01-01"),
    fixed(["Showa Day", "Jour de Showa"], "04-29"),
    fixed(["Children's Day", "Fête des enfants"], "05-05"),
  ],
  KW: [
    fixed(["New Year's Day", "Jour de l'An"], "01-01"),
    fixed(["National Day", "Fête nationale"], "02-25"),
    fixed(["Liberation Day", "Jour de la Libération"], "02-26"),
  ],
};

/** The holidays of this year and the next, in their order. None for countries that aren't listed. */
export function holidaysOf(country: string, say: (name: Text) => string, year = new Date().getFullYear()) {
  return [year, year + 1]
    .flatMap((each) =>
      (rules[country.toUpperCase()] ?? []).map(([name, date]) => ({ name: say(name), date: date(each) })),
    )
    .sort((one, other) => one.date.localeCompare(other.date));
}

/** The date of Easter, by the anonymous Gregorian algorithm. */
function easter(year: number): string {
  const a = year % 19;
  const [b, c] = [Math.floor(year / 100), year % 100];
  const h = (19 * a + b - Math.floor(b / 4) - Math.floor((b - Math.floor((b + 8) / 25) + 1) / 3) + 15) % 30;
  const l = (32 + 2 * (b % 4) + 2 * Math.floor(c / 4) - h - (c % 4)) % 7;
  const m = Math.floor((a + 11 * h + 22 * l) / 451);
  const days = h + l - 7 * m + 114;
  return `${year}-${String(Math.floor(days / 31)).padStart(2, "0")}-${String((days % 31) + 1).padStart(2, "0")}`;
}
