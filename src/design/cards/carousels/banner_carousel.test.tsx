import { createRef } from "react";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { settings } from "#/core/settings";
import { BannerCarousel, type CarouselBannerItem } from "./banner_carousel";
import { CaptionedBannerCarousel } from "./captioned_banner_carousel";
import type { BannerCarouselController } from "./use_banner_paging";

const { site } = settings.hosts;
const waves = { videoUrl: `${site}/videos/waves.mp4`, pictureUrl: `${site}/pictures/coast.webp` };
const look = { height: 200, borderColour: "neutral2.light", backdropColours: [], onTap: () => {} };
const videos = () => [...document.querySelectorAll("video")];
const isSeen = (video: HTMLVideoElement | undefined) => video && getComputedStyle(video).opacity === "1";

test("pages follow one another by themselves and by hand, and only the one in sight plays", async () => {
  const controller = createRef<BannerCarouselController>();
  const onPageChanged = vi.fn();
  const carousel = (autoPlayInterval: number) => (
    <BannerCarousel
      {...look}
      autoPlayInterval={autoPlayInterval}
      controller={controller}
      onPageChanged={onPageChanged}
      items={[waves, {}, waves]}
    />
  );
  const { rerender } = await render(carousel(60_000));
  await vi.waitFor(() => expect(videos().map(isSeen)).toEqual([true, false]));
  controller.current?.showPage(2);
  await vi.waitFor(() => expect(videos().map(({ paused }) => paused)).toEqual([true, false]));
  await rerender(carousel(50));
  await vi.waitFor(() => expect(onPageChanged).toHaveBeenCalledTimes(2));
  expect(onPageChanged.mock.calls).toEqual([
    [2, "user"],
    [0, "automatic"],
  ]);
});

test("no other banner comes while a finger scrolls", async () => {
  const onPageChanged = vi.fn();
  await render(
    <BannerCarousel {...look} onPageChanged={onPageChanged} autoPlayInterval={300} items={[{}, {}]} />,
  );
  const scrolling = setInterval(() => document.dispatchEvent(new Event("touchmove", { bubbles: true })), 50);
  await new Promise((done) => setTimeout(done, 900));
  expect(onPageChanged).not.toHaveBeenCalled();
  clearInterval(scrolling);
  await vi.waitFor(() => expect(onPageChanged).toHaveBeenCalledWith(1, "automatic"));
});

test.each<[string, CarouselBannerItem]>([
  ["a missing video", { ...waves, videoUrl: `${site}/videos/nowhere.mp4` }],
  ["a video that breaks off", { ...waves, videoUrl: `${site}/videos/broken/waves.mp4` }],
  ["an address that doesn't end as it should", { ...waves, videoUrl: `${site}/videos/waves.MP4` }],
])("%s leaves the picture", async (_, item) => {
  const { container } = await render(<BannerCarousel {...look} autoPlayInterval={1000} items={[item]} />);
  const failed = () => videos().every(({ error }) => error);
  await vi.waitFor(() => expect(failed()).toBe(true));
  await vi.waitFor(() => expect(videos().some(isSeen)).toBe(false));
  await vi.waitFor(() => expect(container.querySelector("img")?.naturalWidth).toBeGreaterThan(0));
});

test("a carousel begins where people left it, tells which banner they tap, and begins anew with others", async () => {
  const onBannerTap = vi.fn();
  const onPageChanged = vi.fn();
  const text = { type: "b3" };
  const carousel = (...titles: string[]) => (
    <CaptionedBannerCarousel
      {...look}
      onBannerTap={onBannerTap}
      onPageChanged={onPageChanged}
      autoPlayInterval={60_000}
      initialIndex={7}
      captionColour="primary1.dark"
      dotColour="neutral1.base"
      inactiveDotColour="neutral2.dark"
      titleStyle={text}
      descriptionStyle={text}
      linkStyle={text}
      items={titles.map((title) => ({ title, linkTarget: `/${title}` }))}
    />
  );
  const screen = await render(carousel("One", "Two", "Three"));
  await screen.getByText("Three").click({ force: true });
  expect(onBannerTap).toHaveBeenCalledWith("/Three", 2, "Three");
  // A screen reader also reaches banners that are out of sight.
  (screen.getByRole("button", { name: "One" }).element() as HTMLElement).click();
  expect(onBannerTap).toHaveBeenLastCalledWith("/One", 0, "One");
  await screen.rerender(carousel("Four", "Five"));
  await expect.element(screen.getByText("Four")).toBeVisible();
  await vi.waitFor(() => expect(onPageChanged.mock.lastCall).toEqual([0]));
});

test("a hundred openings leave no timer, video or listener behind", async () => {
  const open = () => render(<BannerCarousel {...look} autoPlayInterval={4000} items={[waves, {}]} />);
  // What the first view of all leaves behind serves the later ones.
  await (await open()).unmount();
  const left = watchLeftovers();
  for (let opening = 0; opening < 100; opening += 1) {
    const { unmount } = await open();
    await vi.waitFor(() => expect(left().videos).toBe(1));
    await unmount();
  }
  await vi.waitFor(() => expect(left()).toEqual({ timers: 0, listeners: 0, videos: 0 }));
}, 60_000);

/** Watches what is started from here on, and tells how much of it hasn't ended. */
function watchLeftovers() {
  const timers = new Set<unknown>();
  const start = window.setTimeout;
  const stop = window.clearTimeout;
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, delay?: number) => {
    const timer = start(() => {
      timers.delete(timer);
      run();
    }, delay);
    timers.add(timer);
    return timer;
  }) as never);
  vi.spyOn(window, "clearTimeout").mockImplementation((timer) => {
    timers.delete(timer);
    stop(timer as number);
  });

  let listeners = 0;
  const lasts = (target: EventTarget) =>
    target === window || target === document || target instanceof MediaQueryList;
  const { addEventListener, removeEventListener } = EventTarget.prototype;
  vi.spyOn(EventTarget.prototype, "addEventListener").mockImplementation(function (
    this: EventTarget,
    ...listener
  ) {
    if (lasts(this)) listeners += 1;
    addEventListener.apply(this, listener);
  });
  vi.spyOn(EventTarget.prototype, "removeEventListener").mockImplementation(function (
    this: EventTarget,
    ...listener
  ) {
    if (lasts(this)) listeners -= 1;
    removeEventListener.apply(this, listener);
  });

  const players = new Set<HTMLVideoElement>();
  const { play } = HTMLVideoElement.prototype;
  vi.spyOn(HTMLVideoElement.prototype, "play").mockImplementation(function (this: HTMLVideoElement) {
    players.add(this);
    return play.call(this);
  });
  const holdsVideo = ({ paused, networkState }: HTMLVideoElement) =>
    !paused || networkState !== HTMLMediaElement.NETWORK_EMPTY;
  return () => ({ timers: timers.size, listeners, videos: [...players].filter(holdsVideo).length });
}
