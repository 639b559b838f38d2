import { expect, test } from "vitest";
import { capitalizeEachWord, capitalizeWords } from "./capital_letters";

test("names get their capitals and keep the space between their words", () => {
  expect(capitalizeWords(" jOHN  smith ")).toBe("John  Smith");
  expect(capitalizeEachWord("JOHN  DOE ")).toBe("John  Doe ");
  expect([capitalizeWords("  "), capitalizeEachWord(" ")]).toEqual(["", " "]);
});
