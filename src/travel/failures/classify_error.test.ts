import { beforeAll, expect, test } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import { type ClassificationOptions, classifyBookingError } from "./classify_error";
import { isNoRetryBookingError, mapLabelledBookingError } from "./error_codes";

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      dsp_error_code: "(@code)",
      dsp_error_desc_700172: "Sold out",
      dsp_error_desc_600040: "No such flight",
      dsp_error_title_600040: "Try another day",
    },
  }),
);

test.each([
  ["600040", true],
  ["1600040", false],
  ["500", true],
  ["5", true],
  ["504", false],
  ["5041", false],
  ["601", false],
  ["", false],
  [undefined, false],
])("after the code %s, trying again is hopeless: %s", (code, isHopeless) => {
  expect(isNoRetryBookingError(code)).toBe(isHopeless);
});

const labelled = { mapper: mapLabelledBookingError, defaultTitle: "Oh", networkDescription: "Offline" };

test.each<[string, unknown, ClassificationOptions, string | undefined, string]>([
  ["its own text has no general title", { code: "700172" }, labelled, undefined, "Sold out (700172)"],
  [
    "the page's mapper comes first",
    { code: "600040" },
    labelled,
    "booking_general_error_title",
    "booking_no_retry_error_desc (600040)",
  ],
  [
    "or the text for the code",
    { code: "600040" },
    { ...labelled, prefersTextsOfCode: true },
    "Try another day",
    "No such flight (600040)",
  ],
  [
    "a gateway's time-out",
    { code: "5041" },
    labelled,
    "booking_general_error_title",
    "dsp_error_gateway_timeout (5041)",
  ],
  ["no connection", { tag: "no_internet" }, {}, undefined, "No internet"],
  ["a time-out with a code", { tag: "timeout", code: "9" }, labelled, "Oh", "Offline (9)"],
  ["an exception", new TypeError("x"), { defaultTitle: "Oh" }, "Oh", "Oops! Something went wrong"],
  ["nothing but a text", undefined, { defaultDescription: "No seats" }, undefined, "No seats"],
])("%s", (_, failure, options, title, description) => {
  expect(classifyBookingError(failure, "/cart_page", options)).toMatchObject({ title, description });
});
