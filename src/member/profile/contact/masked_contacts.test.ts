import { expect, test } from "vitest";
import { maskEmailAddress, maskPhoneNumber } from "./masked_contacts";

test.each([
  ["abcdefghij@example.com", "abxxxxxij@example.com"],
  ["abcdefghi@example.com", "abxxxxxhi@example.com"],
  ["ab@example.com", "axxxxxb@example.com"],
  ["a@example.com", "axxxxx@example.com"],
  ["@example.com", ""],
  ["nobody", ""],
  [null, ""],
])("the address %s is shown as %j", (email, masked) => {
  expect(maskEmailAddress(email)).toBe(masked);
});

test.each([
  ["7700900142", "77xxxxxx42"],
  ["123456789", "12xxxxx89"],
  ["1234", "1xx4"],
  ["12", "12"],
  ["1", "1"],
  ["", ""],
  [undefined, ""],
])("the number %s is shown as %j", (number, masked) => {
  expect(maskPhoneNumber(number)).toBe(masked);
});
