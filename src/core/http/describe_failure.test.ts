import { beforeAll, expect, test } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import type { ApiErrorMap } from "./api_error";
import { describeFailure } from "./describe_failure";

const failed = (parts: Partial<ApiErrorMap>): ApiErrorMap => ({
  code: "",
  message: "",
  tag: "",
  source: "api",
  ...parts,
});

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      error_general: "It failed",
      error_try_again: "Try again",
      dsp_error_desc_7: "Sold out",
      dsp_error_title_8: "No such day",
      dsp_error_desc_8: "Choose another",
    },
  }),
);

const refusal = failed({ tag: "error_response", code: "5", message: "The voucher has been used  [5]" });

const what = "No seats";

test.each<[string, unknown, Parameters<typeof describeFailure>[1], string, string]>([
  ["what a page couldn't load", refusal, { what }, "No seats", "Try again"],
  [
    "what a page couldn't load without a connection",
    failed({ tag: "no_internet" }),
    { what },
    "No seats",
    "No internet",
  ],
  ["no connection", failed({ tag: "no_internet" }), undefined, "No internet", ""],
  ["a time-out", failed({ tag: "timeout", message: "x" }), { inOwnWords: true }, "Timeout", ""],
  ["a text for its code", failed({ code: "7" }), undefined, "Sold out", ""],
  ["a title for its code", failed({ code: "8" }), undefined, "No such day", "Choose another"],
  ["a refusal", refusal, undefined, "It failed [5]", "Try again"],
  ["a refusal in its own words", refusal, { inOwnWords: true }, "The voucher has been used  [5]", ""],
  [
    "a refusal without words",
    failed({ tag: "error_response", code: "5", message: "[5]" }),
    { inOwnWords: true },
    "It failed [5]",
    "Try again",
  ],
  [
    "a page of a server",
    failed({ code: "400", message: "<html>" }),
    { inOwnWords: true },
    "It failed [400]",
    "Try again",
  ],
  ["an exception", new TypeError("x of undefined"), { inOwnWords: true }, "It failed", "Try again"],
])("people read of %s", (_, error, options, title, message) => {
  expect(describeFailure(error, options)).toEqual({
    title,
    message,
    line: message ? `${title}. ${message}` : title,
  });
});
