import { expect, test } from "vitest";
import { formatFormDate, readFormDate } from "./form_dates";

test.each([
  ["1990-12-31", "1990-12-31"],
  ["19901231", "1990-12-31"],
  ["199012310000", "1990-12-31"],
  ["31.12.1990", "1990-12-31"],
  ["1990/12/31", "1990-12-31"],
  [" 31 Dec 1990 ", "1990-12-31"],
  ["31 12 1990", "1990-12-31"],
  ["01/02/2024", "2024-02-01"],
  ["05/13/2024", "2024-05-13"],
  ["05.13.2024", "05.13.2024"],
  ["31/04/2024", "31/04/2024"],
  ["soon", "soon"],
  ["", ""],
  [null, ""],
])("the stored date %j is %j", (stored, day) => {
  expect(readFormDate(stored)).toBe(day);
});

test("a date is the same day wherever the phone is, and an unreadable one is shown as it is", () => {
  expect(formatFormDate("199003050000", "dd/MM/yyyy")).toBe("05/03/1990");
  expect(formatFormDate("soon", "dd/MM/yyyy")).toBe("soon");
});
