import type { Timing } from "#/toolkit/timing";
import { trackPageView } from "./tracking";

/** The time that tracking adds to the opening of a page. */
export default {
  name: "a page view tracked",
  limit: 10,
  run: () => void trackPageView("/gallery"),
} satisfies Timing;
