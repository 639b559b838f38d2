import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { settings } from "#/core/settings";
import { AppImage } from "#/design/base/pictures/app_image";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import { RefreshableView } from "./refreshable_view";

/** A finger that goes from one place to another, by single steps, until it is lifted or the phone breaks it off. */
async function drag(
  target: Element,
  way: { down: number; aside?: number; end?: "touchend" | "touchcancel" },
): Promise<void> {
  const touch = (share: number) => {
    const [x, y] = [100 + (way.aside ?? 0) * share, 100 + way.down * share];
    return new Touch({ identifier: 1, target, clientX: x, clientY: y, screenX: x, screenY: y });
  };
  const send = async (type: string, touches: Touch[]) => {
    target.dispatchEvent(new TouchEvent(type, { bubbles: true, touches, targetTouches: touches }));
    await new Promise(requestAnimationFrame);
  };
  await send("touchstart", [touch(0)]);
  for (const share of [0.25, 0.5, 0.75, 1]) await send("touchmove", [touch(share)]);
  await send(way.end ?? "touchend", []);
}

test("a refresh that fails leaves the old list, says so, and can be tried again", async () => {
  const refresh = vi
    .fn()
    .mockRejectedValueOnce(new Error("The service is down"))
    .mockResolvedValue(undefined);
  await render(<RefreshableView onRefresh={refresh}>Athens</RefreshableView>);
  const list = page.getByText("Athens").element();

  await drag(list, { down: 80 });
  await vi.waitFor(() => expect(currentToast()?.message).toContain("Oops! Something went wrong"));
  await expect.element(page.getByText("Athens")).toBeVisible();

  await vi.waitFor(async () => {
    await drag(list, { down: 80 });
    expect(refresh).toHaveBeenCalledTimes(2);
  });
});

test("a refresh brings a picture that couldn't be loaded", async () => {
  await desk.arrange({ path: "*/pictures/coast.webp", status: 503, once: true });
  const source = `${settings.hosts.site}/pictures/coast.webp`;
  await render(
    <RefreshableView onRefresh={async () => {}}>
      <AppImage source={source} label="Coast" fallbackView="No picture" />
    </RefreshableView>,
  );
  await expect.element(page.getByText("No picture")).toBeVisible();
  (page.getByRole("button").element() as HTMLElement).click();
  const naturalWidth = () =>
    (page.getByRole("img", { name: "Coast" }).element() as HTMLImageElement).naturalWidth;
  await expect.poll(naturalWidth).toBeGreaterThan(0);
});

test("pulls while a refresh runs start no other", async () => {
  const refresh = vi.fn(() => new Promise(() => {}));
  await render(<RefreshableView onRefresh={refresh}>Bergen</RefreshableView>);
  const list = page.getByText("Bergen").element();
  await drag(list, { down: 80 });
  await drag(list, { down: 80 });
  await page.getByRole("button", { name: "check_in_journey_refresh" }).click({ force: true });
  expect(refresh).toHaveBeenCalledTimes(1);
});

test("other movements of a finger are no pull", async () => {
  const refresh = vi.fn(async () => {});
  await render(
    <RefreshableView onRefresh={refresh}>
      <div data-testid="inner" style={{ height: 50, overflow: "auto" }}>
        <div style={{ height: 500 }}>Copenhagen</div>
      </div>
    </RefreshableView>,
  );
  const list = page.getByText("Copenhagen").element();
  await drag(list, { down: 20 });
  await drag(list, { down: 60, aside: 90 });
  page.getByTestId("inner").element().scrollTop = 40;
  await drag(list, { down: 80 });
  expect(refresh).not.toHaveBeenCalled();
});

test("a pull that the phone breaks off refreshes nothing, and leaves nothing behind", async () => {
  const refresh = vi.fn(async () => {});
  const { container } = await render(<RefreshableView onRefresh={refresh}>Dublin</RefreshableView>);
  await drag(page.getByText("Dublin").element(), { down: 80, end: "touchcancel" });
  expect(refresh).not.toHaveBeenCalled();
  await vi.waitFor(() =>
    expect(container.querySelector("[data-shown] > *")?.checkVisibility({ visibilityProperty: true })).toBe(
      false,
    ),
  );
});
