import { vi } from "vitest";
import { type FrameLocator, page } from "vitest/browser";

/** The page of the web that the app shows, once its frame is there. Only taps and the like can look into it. */
export async function hostedPage(): Promise<FrameLocator> {
  const frame = await vi.waitUntil(() => document.querySelector("iframe"));
  return page.frameLocator(page.elementLocator(frame));
}
