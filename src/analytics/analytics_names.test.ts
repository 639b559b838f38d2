import { expect, test } from "vitest";
import { slugifyAnalyticsName } from "./analytics_names";

const remove = ["https://www.talvora.example", "/"];

test.each([
  ["/my_trips:upcoming", "my-tripsupcoming"],
  ["Use Total Voucher Button", "use-total-voucher-button"],
  ["Terms & Conditions: Cart", "terms-&-conditions:-cart"],
  ["/a/b", "a/b"],
  ["/menu_page:tab_two:_x", "menu-pagetab-two-x"],
  [
    "https://www.talvora.example/deals?from=LHR&url=https%3A%2F%2Fwww.Talvora.example%2FOffers%3Fpnr%3DK4TR7M%23Marsh",
    "deals:url-https://www.Talvora.example/Offers",
  ],
  ["/caf\u00e9/%E2%82%AC?url=100%", "caf%c3%a9/%e2%82%ac:url-100%"],
  ["", ""],
])("%s is called %s in reports", (text, name) => {
  expect(slugifyAnalyticsName(text, { remove })).toBe(name);
});

test("a prefix stands before the name", () => {
  expect(slugifyAnalyticsName("/zqvoucher_cart_page", { prefix: "zq:app", remove })).toBe(
    "zq:app:zqvoucher-cart-page",
  );
});
