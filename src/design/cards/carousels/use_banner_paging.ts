import useEmblaCarousel, { type UseEmblaCarouselType } from "embla-carousel-react";
import {
  type FocusEvent,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from "react";
import { useInSight } from "./use_in_sight";
import { useLittleMotion } from "./use_little_motion";

export type PageChangeReason = "automatic" | "user";

export interface BannerCarouselController {
  showPage: (page: number) => void;
}

interface Paging {
  items: readonly unknown[];
  /** The place of the first page that is shown, or of the last one if there are fewer. */
  initialPage?: number;
  autoPlayInterval: number;
  controller?: Ref<BannerCarouselController>;
  onPageChanged?: (page: number, reason: PageChangeReason) => void;
}

/**
 * Ends a motion that nobody sees any more. The last half of a pixel would take two seconds more, and hold up whoever scrolls
 * the page meanwhile.
 */
function endUnseenMotion(api: NonNullable<UseEmblaCarouselType[1]>): void {
  const { target, location, scrollBody } = api.internalEngine();
  // biome-ignore lint/correctness/useHookAtTopLevel: the carousel's own, and no hook
  if (Math.abs(target.get() - location.get()) < 0.5) scrollBody.useDuration(0);
}

/** Turns the pages of a carousel, unless people are at it, look at something else or want less motion. */
export function useBannerPaging(paging: Paging) {
  const { items, initialPage = 0, autoPlayInterval, controller, onPageChanged } = paging;
  const root = useRef<HTMLDivElement>(null);
  const isInSight = useInSight(root);
  const wantsLittleMotion = useLittleMotion();
  const [isHeld, setHeld] = useState(false);
  const [hasFocus, setFocus] = useState(false);
  const [first] = useState(() => Math.max(0, Math.min(initialPage, items.length - 1)));
  const [page, setPage] = useState(first);
  const reason = useRef<PageChangeReason>("user");
  const several = items.length > 1;
  const [viewport, api] = useEmblaCarousel({
    loop: several,
    startIndex: first,
    watchDrag: several,
    duration: 35,
    direction: document.documentElement.dir === "rtl" ? "rtl" : "ltr",
  });

  const follow = useEffectEvent(() => {
    const now = api?.selectedScrollSnap() ?? 0;
    if (now === page) return;
    setPage(now);
    onPageChanged?.(now, reason.current);
  });

  useEffect(() => {
    if (!api) return;
    const changed = () => follow();
    const hold = () => setHeld(true);
    const release = () => setHeld(false);
    api.on("select", changed).on("reInit", changed).on("pointerDown", hold).on("pointerUp", release);
    api.on("scroll", endUnseenMotion);
    return () => {
      api.off("select", changed).off("reInit", changed).off("pointerDown", hold).off("pointerUp", release);
      api.off("scroll", endUnseenMotion);
    };
  }, [api]);

  const turns = several && isInSight && !wantsLittleMotion && !isHeld && !hasFocus;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page has its whole time
  useEffect(() => {
    if (!api || !turns) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        reason.current = "automatic";
        api.scrollNext();
        reason.current = "user";
      }, autoPlayInterval);
    };
    wait();
    // Another banner would hold up a finger that scrolls.
    addEventListener("touchmove", wait, { passive: true });
    return () => {
      clearTimeout(timer);
      removeEventListener("touchmove", wait);
    };
  }, [api, turns, page, autoPlayInterval]);

  useImperativeHandle(controller, () => ({ showPage: (wanted) => api?.scrollTo(wanted) }), [api]);

  return {
    root,
    viewport,
    page,
    playsVideos: isInSight && !wantsLittleMotion,
    listeners: {
      // A finger leaves the focus behind; that shouldn't hold the banners for good.
      onFocus: ({ target }: FocusEvent) => setFocus(target.matches(":focus-visible")),
      onBlur: () => setFocus(false),
    },
  };
}
