import { expect, test } from "vitest";
import { lookupNameFilters, namesOnTickets } from "./lookup_names";

const filter = (text: string) => lookupNameFilters.reduce((rest, each) => each(rest), text);

/** Types a name as a field does it, with each letter. */
const type = (name: string) => [...name].reduce((shown, letter) => filter(shown + letter), "");

test.each([
  ["O'Brien", ["OBrien", "O Brien"]],
  ["Olsen", ["Olsen"]],
  ["Smith-Jones", ["SmithJones", "Smith Jones"]],
  ["D\u2019Arcy-Öz 2", ["DArcyOz ", "D Arcy Oz"]],
  ["De la Cruz", ["De la Cruz"]],
])("%s is looked up as %j", (name, names) => {
  for (const enter of [type, filter]) expect(namesOnTickets(enter(name))).toEqual(names);
});
