import { expect, test } from "vitest";
import { ToastType } from "./toaster";

test("values have a position, a text form and a lookup that refuses other texts", () => {
  expect(ToastType.position("success")).toBe(2);
  expect(ToastType.text(ToastType.error)).toBe("ToastType.error");
  expect(["neutral", "Neutral", "values", undefined].map(ToastType.byName)).toEqual([
    "neutral",
    undefined,
    undefined,
    undefined,
  ]);
});
