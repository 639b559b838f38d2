import { expect, test } from "vitest";
import { cleanText } from "./report_cleaner";

const long = JSON.stringify(Array.from({ length: 8000 }, (_, id) => ({ id, name: "Lovelace", seat: "12A" })));

test.each([
  ["[AdobeLaunch] error", "[AdobeLaunch] error"],
  ["[404]", "[404]"],
  ['[AdobeLaunch] {"ecid":"1234"}', '[AdobeLaunch] {"ecid":"text"}'],
  ['["Lovelace"]  [404]', '["text"]  [404]'],
  ["[700123456]", '["number"]'],
  ['[{"name":"Lovelace","se', "a text of 23 characters"],
  [`${long}  [404]`, `a text of ${long.length} characters  [404]`],
  [
    `Unexpected token 'L', ..."{"name":Lovelace}"... is not valid JSON`,
    "Unexpected token 'L', ...the text is not valid JSON",
  ],
  ['Expected number but received "Lovelace"', "Expected number but received a text"],
])("a report says of %.80s: %s", (text, cleaned) => {
  expect(cleanText(text)).toBe(cleaned);
});

test("a long text takes no noticeable time", () => {
  const start = performance.now();
  for (const text of [
    long,
    `Failed: ${long}`,
    `${long} is not valid JSON`,
    "https://a.example/".repeat(20_000),
  ]) {
    expect(cleanText(text).length).toBeLessThan(11_000);
  }
  expect(performance.now() - start).toBeLessThan(1500);
});
