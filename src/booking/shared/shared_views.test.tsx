import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { settings } from "#/core/settings";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { PlaceholderContentRow } from "./banners/placeholder_content_row";
import { applyConfirmedChoice, currencyQuestion } from "./cards/confirmed_choice";
import { SignUpNotice } from "./cards/sign_up_notice";
import { BookingPricePanelLayout } from "./frame/booking_price_panel_layout";
import { formatDeadline } from "./price/price_bar_sets";

const phone = { height: 600, "--safe-area-top": "0px", "--safe-area-bottom": "0px" };

test("the page ends above the price, however high its bar grows", async () => {
  const controller = new SlidingPanelController();
  const layout = (barHeight: number) => (
    <div style={phone}>
      <BookingPricePanelLayout
        panelController={controller}
        draggable
        page={
          <>
            <div style={{ blockSize: 900 }} />
            <p>The last line</p>
          </>
        }
        collapsedBar={<div style={{ blockSize: barHeight }}>Price</div>}
        details={<button type="button">Taxes</button>}
      />
    </div>
  );
  const { rerender } = await render(layout(80));
  for (const height of [80, 240]) {
    await rerender(layout(height));
    const last = page.getByText("The last line").element();
    await vi.waitFor(() => {
      for (let place = last.parentElement; place; place = place.parentElement) place.scrollTop = 10_000;
      const bar = page.getByText("Price").element().getBoundingClientRect();
      expect(last.getBoundingClientRect().bottom).toBeLessThanOrEqual(bar.top);
    });
  }
  const taxes = page.getByText("Taxes");
  expect(taxes.element().closest("[inert]")).not.toBeNull();
  await page.getByRole("button", { name: "Show the details" }).click();
  expect(taxes.element().closest("[inert]")).toBeNull();
});

test("a banner whose picture fails takes its row along, and no other", async () => {
  const banner = (name: string) => ({
    placeholderId: name,
    url: `${settings.hosts.site}/pictures/${name}`,
    alt: name,
    hyperlink: "",
  });
  const rows = () => (
    <>
      <PlaceholderContentRow banners={[banner("city.webp")]} position="top" onTap={() => {}} />
      <PlaceholderContentRow
        banners={[banner("coast.webp"), banner("missing.webp")]}
        position="bottom"
        onTap={() => {}}
      />
    </>
  );
  const { rerender } = await render(rows());
  const coast = page.getByRole("button", { name: "coast.webp" });
  await expect.element(coast).not.toBeInTheDocument();
  await rerender(rows());
  expect(coast.query()).toBeNull();
  await expect.element(page.getByRole("button", { name: "city.webp" })).toBeVisible();
});

test("a choice that fails ends its loading, and nothing is applied", async () => {
  const onLoading = vi.fn();
  const apply = vi.fn();
  const choose = () => Promise.reject(new Error("No currencies"));
  const steps = { choose, apply, onLoading, needsConfirmation: () => false, isOnHold: false };
  await expect(applyConfirmedChoice(currencyQuestion, steps)).rejects.toThrow("No currencies");
  expect(onLoading.mock.calls).toEqual([[true], [false]]);
  expect(apply).not.toHaveBeenCalled();
});

test("without a pattern of its own, a deadline in the evening reads as such", () => {
  expect(formatDeadline(new Date(2027, 2, 7, 18), {})).toBe("Sunday, 07 Mar 2027 18:00");
});

test.each([
  [{ newsletterSubscription: true, quickSignupOptIn: true }, true, "newsLetter_alert_message.*quick_signup"],
  [{ newsletterSubscription: true }, true, "subscription_success"],
  [{ newsletterSubscription: true, quickSignupOptIn: true }, false, "subscription_failure"],
  [{ quickSignupOptIn: true }, false, "quick_signup"],
  [{}, true, "^$"],
])(
  "whoever asked for %o and is subscribed: %s reads what has come of it",
  async (wishes, isSubscribed, text) => {
    const orderDetails = { data: { bookingOptions: { newsletterSubscription: isSubscribed } } };
    const booking = { ...wishes, orderDetails } as unknown as BookingStateDataProvider;
    const { container } = await render(<SignUpNotice booking={booking} onGone={() => {}} />);
    expect(container.textContent).toMatch(new RegExp(text));
  },
);
