import { expect, test } from "vitest";
import { decodeJwtPayload } from "#/core/http/jwt";
import { getTokenSubject } from "./access_token";

const base64Url = (text: string) =>
  btoa(String.fromCharCode(...new TextEncoder().encode(text)))
    .replaceAll("+", "-")
    .replaceAll("/", "_")
    .replace(/=+$/, "");

const tokenOf = (payload: string) => `head.${base64Url(payload)}.signature`;

test.each(["zoé", "zo?é>", "ÿÿþ"])("the subject %s is read from a token", (sub) => {
  expect(getTokenSubject({ access_token: tokenOf(JSON.stringify({ sub })) })).toBe(sub);
});

test("a token that isn't one gives nothing, a broken one throws", () => {
  expect(decodeJwtPayload("one.two")).toBeUndefined();
  expect(decodeJwtPayload("one.two.three.four")).toBeUndefined();
  expect(decodeJwtPayload(tokenOf("null"))).toBeUndefined();
  expect(getTokenSubject({ access_token: tokenOf("{}") })).toBeUndefined();
  for (const broken of ["head.abcde.signature", tokenOf("{"), tokenOf("[]"), "head._w.signature"]) {
    expect(() => decodeJwtPayload(broken)).toThrow();
  }
});
