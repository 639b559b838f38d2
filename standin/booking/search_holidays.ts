import { addDays, weekday } from "../timetable/airport_time";

type Rule = readonly [name: string, date: (year: number) => string];

const fixed = (name: string, monthAndDay: string): Rule => [name, (year) => `${year}-${monthAndDay}`];

const fromEaster = (name: string, days: number): Rule => [name, (year) => addDays(easter(year), days)];

/** The last Monday up to a day. */
const mondayBefore = (name: string, monthAndDay: string): Rule => [
  name,
  (year) => {
    const day = `${year}-${monthAndDay}`;
    return addDays(day, -((weekday(day) + 6) % 7));
  },
];

const christmas = [fixed("New Year's Day", "01-01"), fixed("Christmas Day", "12-25")];
const easterDays = [fromEaster("Good Friday", -2), fromEaster("Easter Monday", 1)];

const rules: Readonly<Record<string, readonly Rule[]>> = {
  GB: [
    ...christmas,
    ...easterDays,
    mondayBefore("Early May bank holiday", "05-07"),
    mondayBefore("Spring bank holiday", "05-31"),
    mondayBefore("Summer bank holiday", "08-31"),
    fixed("Boxing Day", "12-26"),
  ],
  FR: [
    ...christmas,
    fromEaster("Lundi de Pâques", 1),
    fixed("Fête du Travail", "05-01"),
    fixed("Victoire 1945", "05-08"),
    fromEaster("Ascension", 39),
    fixed("Fête nationale", "07-14"),
    fixed("Assomption", "08-15"),
    fixed("Toussaint", "11-01"),
    fixed("Armistice 1918", "11-11"),
  ],
  DE: [
    ...christmas,
    ...easterDays,
    fixed("Tag der Arbeit", "05-01"),
    fromEaster("Christi Himmelfahrt", 39),
    fixed("Tag der Deutschen Einheit", "10-03"),
  ],
  US: [
    ...christmas,
    mondayBefore("Memorial Day", "05-31"),
    fixed("Independence Day", "07-04"),
    mondayBefore("Labor Day", "09-07"),
  ],
  JP: [fixed("New Year's Day", "01-01"), fixed("Showa Day", "04-29"), fixed("Children's Day", "05-05")],
};

/** Those of this year and the next, in their order. None for countries that aren't listed. */
export function holidaysOf(country: string, year = new Date().getFullYear()) {
  return [year, year + 1]
    .flatMap((each) =>
      (rules[country.toUpperCase()] ?? []).map(([name, date]) => ({ name, date: date(each) })),
    )
    .sort((one, other) => one.date.localeCompare(other.date));
}

/** By the anonymous Gregorian algorithm. */
function easter(year: number): string {
  const a = year % 19;
  const [b, c] = [Math.floor(year / 100), year % 100];
  const h = (19 * a + b - Math.floor(b / 4) - Math.floor((b - Math.floor((b + 8) / 25) + 1) / 3) + 15) % 30;
  const l = (32 + 2 * (b % 4) + 2 * Math.floor(c / 4) - h - (c % 4)) % 7;
  const m = Math.floor((a + 11 * h + 22 * l) / 451);
  const days = h + l - 7 * m + 114;
  return `${year}-${String(Math.floor(days / 31)).padStart(2, "0")}-${String((days % 31) + 1).padStart(2, "0")}`;
}
