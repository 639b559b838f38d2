import { afterEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import shippedColors from "./packaged/systemdesign_default.json";
import shippedTypography from "./packaged/typography_default.json";
import { colorFromToken, StyleKit, textStyleFromToken } from "./style_kit";

afterEach(() => {
  StyleKit.setColorTokens(shippedColors);
  StyleKit.setTypography(shippedTypography);
});

test.each([
  ["#0D4689", "#0D4689"],
  ["##0D4689", "#0D4689"],
  // The token has its alpha first, a style has it last.
  ["#800D4689", "#0D468980"],
  ["other.base", "#123456"],
  ["list.1", "#654321"],
  ["missing.base", undefined],
  ["0D4689", undefined],
  ["probe", undefined],
  ["#FFF", "#00000000"],
  ["#0D46G9", "#00000000"],
])("the colour token %j is %j", (value, color) => {
  StyleKit.setColorTokens({ probe: value, other: { base: "#123456" }, list: ["#111111", "#654321"] });
  expect(colorFromToken("probe")).toBe(color);
});

test.each([
  [{ size: 14, weight: "book", lineHeight: 20 }, "0.875rem", 300, 20 / 14],
  [{ lineHeight: 24, size: null }, "1rem", 600, 1.5],
  [{ size: 11, weight: "Bold" }, "0.6875rem", 600, 2],
])("the type entry %j", (entry, fontSize, fontWeight, lineHeight) => {
  StyleKit.setTypography({ probe: entry });
  expect(textStyleFromToken("probe")).toMatchObject({ fontSize, fontWeight, lineHeight, color: "#323232" });
  expect(textStyleFromToken("missing", "red")).toEqual({});
});

test("a new set restyles what is on the screen, and nothing of the old one stays", async () => {
  await render(
    <p
      style={{ font: "var(--type-h1)", color: "var(--primary1-base)", background: "var(--semantic4-light)" }}
    >
      Boarding
    </p>,
  );
  const text = getComputedStyle(page.getByText("Boarding").element());
  expect([text.color, text.fontSize]).toEqual(["rgb(13, 70, 137)", "32px"]);
  StyleKit.setColorTokens({ primary1: { base: "brand" }, brand: "#7A1F4B" });
  StyleKit.setTypography({ h1: { size: 40, lineHeight: 50, weight: "bold" }, font: 'Odd "Name"' });
  expect([text.color, text.fontSize, text.lineHeight]).toEqual(["rgb(122, 31, 75)", "40px", "50px"]);
  expect(text.fontFamily).toBe('"Odd \\"Name\\"", Montserrat, "Montserrat Extended", sans-serif');
  expect(text.backgroundColor).toBe("rgb(255, 255, 255)");
});
