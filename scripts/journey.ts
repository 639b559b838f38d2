import type { CDPSession, Page } from "playwright-core";

/** A phone-sized browser at a quarter of the processor's speed, with nothing stored and the app not yet open. */
export interface SlowPhone {
  readonly page: Page;
  readonly devtools: CDPSession;
  /** The address of the built app. */
  readonly address: string;
}

export interface Figure {
  readonly name: string;
  readonly value: number;
  readonly unit: "ms" | "kB" | "%";
  readonly limit: number;
}

/**
 * Uses the app and brings back figures. `npm run bench` makes each journey several times, on a fresh phone,
 * and prints the medians. A `*_journey.ts` file exports one by default and lies beside what it measures.
 */
export type Journey = (phone: SlowPhone) => Promise<readonly Figure[]>;

/** Begins a journey as somebody who has been there before. Others meet questions and a tour on the home page. */
export const comeAsRegular = (page: Page): Promise<unknown> =>
  page.addInitScript(() => {
    for (const key of [
      "forground_location_permission_popup",
      "location_permission_popup",
      "onboarding_status",
    ])
      localStorage.setItem(`preference.${key}`, "flag:true");
  });
