import { afterEach, expect, test } from "vitest";
import { pinnedCertificates } from "#/core/http/certificate_pins";
import { certificateChecks } from "#/core/http/certificate_report";
import { checkWebCertificate } from "./check_web_certificate";

const own = btoa("this page's certificate");
const pem = (content: string) => `-----BEGIN CERTIFICATE-----\r\n${content}\r\n-----END CERTIFICATE-----`;
const [later, before] = ["2999-01-01T00:00:00Z", "2001-01-01T00:00:00Z"];

afterEach(() => {
  delete pinnedCertificates.table;
  delete certificateChecks.hook;
});

test.each([
  ["a host without pins", undefined, true, [undefined]],
  ["the right pin", [{ cert: pem(own), expiry: later }], true, [undefined, 200]],
  ["another pin", [{ cert: pem(btoa("other")), expiry: later }], false, [undefined, 400]],
  ["only an expired pin", [{ cert: pem(own), expiry: before }], false, [undefined, 400]],
  ["no content in its pins", [{ cert: "", expiry: later }], false, [undefined, 400]],
  ["an unreadable pin", [{ cert: pem("%"), expiry: later }], false, [undefined, 400]],
  ["an unreadable date", [{ cert: pem(own), expiry: "soon" }], false, [undefined, 400]],
  [
    "a right pin after a wrong one",
    [{ cert: "%" }, { cert: pem(own), expiry: later }],
    true,
    [undefined, 200],
  ],
])("a page with %s", async (_, pins, isSafe, reported) => {
  const codes: unknown[] = [];
  certificateChecks.hook = ({ statusCode }) => void codes.push(statusCode);
  pinnedCertificates.table = { web: pins ? { "a.example": pins } : {} };
  expect(await checkWebCertificate(own, "https://a.example/x")).toBe(isSafe);
  expect(codes).toEqual(reported);
});
