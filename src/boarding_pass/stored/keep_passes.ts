import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { reportFailure } from "#/core/http/api_error";
import { mergeStoredBoardingPasses } from "./boarding_pass_store";
import { toBoardingPassTabList } from "./check_in_passes";

type Links = ReadonlyMap<string, string>;

/** They have come, but the phone doesn't keep them yet. */
const unstored: { readonly passes: DspBoardingPassResponse; readonly links: Links | undefined }[] = [];

/**
 * Keeps what check-in has answered. People have it before them, whether the phone can keep it or not. Encrypting takes it a
 * while, so that waits until nothing moves any more, and is done once for all that has come by then. Whoever puts the app away
 * may end it next. The links of PDFs are those of journey elements.
 */
export function keepPasses(passes: DspBoardingPassResponse, links?: Links): void {
  unstored.push({ passes, links });
  if (unstored.length > 1) return;
  document.addEventListener("visibilitychange", storeKeptPasses);
  requestIdleCallback(storeKeptPasses, { timeout: 1000 });
}

/** At once, since somebody is about to change what is stored. */
export function storeKeptPasses(): void {
  document.removeEventListener("visibilitychange", storeKeptPasses);
  const lists = unstored.splice(0).map(({ passes, links }) => toBoardingPassTabList(passes, links));
  const boardingPassesTabList = lists.flatMap((list) => list.boardingPassesTabList ?? []);
  if (lists.length) mergeStoredBoardingPasses({ boardingPassesTabList }).catch(reportFailure);
}
