import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { desk } from "#standin/core/desk_client";
import { AppImage } from "./app_image";
import { AppSvgIcon } from "./app_svg_icon";
import { FallbackSvgImage } from "./fallback_svg_image";
import { NetworkPictureView } from "./network_picture_view";
import { buildPngAssetImage } from "./png_asset_image";

/** What the browser tells of things that have moved. The compiler's own types don't have it yet. */
interface LayoutShift extends PerformanceEntry {
  sources: { node: Node | null; previousRect: DOMRect; currentRect: DOMRect }[];
}

const pictures = `${settings.hosts.site}/pictures`;
const fallback = <b>No picture</b>;

function shown(label: string): Promise<HTMLImageElement> {
  const look = () => {
    const image = page.getByRole("img", { name: label }).element() as HTMLImageElement;
    expect(image.naturalWidth).toBeGreaterThan(0);
    return image;
  };
  return vi.waitFor(look);
}

test.each([
  ["nothing", ""],
  ["an address without a picture", `${pictures}/nowhere.webp`],
  ["a page under a drawing's name", `${pictures}/page.svg`],
  ["a bare word, which counts as base64", "word"],
  ["a packaged file that isn't there", "nowhere_at_all.png"],
])("%s ends in the fallback", async (_, source) => {
  await render(<AppImage source={source} fallbackView={fallback} />);
  await expect.element(page.getByText("No picture")).toBeVisible();
});

test("a page whose pictures come late, fail or change never moves", async () => {
  // What the test before has shown is gone from the screen, too.
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  const moved: string[] = [];
  new PerformanceObserver((list) => {
    for (const { sources } of list.getEntries() as LayoutShift[]) {
      for (const { node, previousRect, currentRect } of sources)
        moved.push(`${node?.textContent}: ${JSON.stringify([previousRect, currentRect])}`);
    }
  }).observe({ type: "layout-shift", buffered: false });
  const view = (source: string) => (
    <>
      <AppImage source={source} label="late" width={100} height={70} fallbackView={fallback} />
      <p>Below the picture</p>
      <AppImage source={`${pictures}/nowhere.webp`} width={100} height={70} fallbackView={fallback} />
      <p>Below the missing one</p>
      {buildPngAssetImage("general-error", 200)}
      <p>Below the packaged one</p>
    </>
  );
  const { rerender } = await render(view(`${pictures}/slow/coast.webp`));
  await expect.element(page.getByText("No picture")).toBeVisible();
  await shown("late");
  await rerender(view(`${pictures}/slow/city.webp`));
  await shown("late");
  await vi.waitFor(() => expect(document.querySelector("img:not([data-state=settled])")).toBeNull());
  // The browser tells of moves in their order, and later: the one made here is the last.
  const last = document.body.appendChild(document.createElement("p"));
  last.textContent = "Moved on purpose";
  last.style.cssText = "position: fixed; inset-block-start: 0";
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  last.style.insetBlockStart = "300px";
  await vi.waitFor(() => expect(moved).not.toEqual([]));
  last.remove();
  expect(moved).toEqual([expect.stringMatching(/^Moved on purpose/)]);
});

test.each([
  [
    "a refresh",
    "coast.webp",
    undefined,
    () =>
      page
        .getByRole("button")
        .element()
        .dispatchEvent(new MouseEvent("click", { bubbles: true })),
  ],
  [
    "the network",
    "promotions/coast.webp",
    { Authorization: "content" },
    () => window.dispatchEvent(new Event("online")),
  ],
])("a picture that couldn't be loaded comes with %s", async (_, name, httpHeaders, recover) => {
  await desk.switch({ offline: true });
  await render(
    <RefreshableView onRefresh={async () => {}}>
      <AppImage
        source={`${pictures}/${name}?lost`}
        httpHeaders={httpHeaders}
        label="lost"
        fallbackView={fallback}
      />
    </RefreshableView>,
  );
  await expect.element(page.getByText("No picture")).toBeVisible();
  await desk.switch({ offline: false });
  recover();
  await shown("lost");
});

test("a drawing from outside can't run its script", async () => {
  await render(<AppImage source={`${pictures}/scripted.svg`} label="scripted" />);
  await shown("scripted");
  expect(window.top).not.toHaveProperty("pictureRan");
});

test("only the airline's hosts get the headers of a picture", async () => {
  const send = vi.spyOn(window, "fetch");
  const headers = { Authorization: "content" };
  const look = { headers, backdropColours: [], fade: false };
  await render(
    <>
      <NetworkPictureView {...look} url={`${pictures}/promotions/coast.webp`} label="promotion" />
      <NetworkPictureView
        {...look}
        url={`${location.origin}${resolveResourcePath("toolbar_bg.webp")}`}
        label="other"
      />
      <NetworkPictureView {...look} url={`${settings.hosts.site}.stranger.localhost/coast.webp`} />
    </>,
  );
  await shown("promotion");
  await shown("other");
  expect(send.mock.calls.map(([address]) => address)).toEqual([`${pictures}/promotions/coast.webp`]);
});

test("an icon is there at once, in its own colours or in that of the text", async () => {
  await render(
    <p style={{ color: "rgb(1, 2, 3)" }}>
      <AppSvgIcon name="circle_selected" label="own" />
      <AppSvgIcon name="circle_selected" label="tinted" color="currentColor" />
    </p>,
  );
  const coloursOf = (label: string) =>
    [...page.getByRole("img", { name: label }).element().querySelectorAll("path, circle")].flatMap((part) => {
      const { stroke, fill } = getComputedStyle(part);
      return [stroke, fill].filter((colour) => colour !== "none");
    });
  expect(new Set(coloursOf("tinted"))).toEqual(new Set(["rgb(1, 2, 3)"]));
  expect(coloursOf("own")).not.toContain("rgb(1, 2, 3)");
});

test("a drawing that isn't one gives way to its fallback", async () => {
  await render(
    <FallbackSvgImage url={`${pictures}/page.svg`} fallbackUrl={`${pictures}/partner.svg`} label="partner" />,
  );
  expect((await shown("partner")).src).toBe(`${pictures}/partner.svg`);
});
