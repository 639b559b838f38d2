import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { type DspBoardingPassResponse, lacksPasses } from "#/checkin/service/records/boarding_passes";
import { reportFailure } from "#/core/http/api_error";
import type { BoardingPassGroup } from "./boarding_pass_records";
import { mergeStoredBoardingPasses, readStoredTabList } from "./boarding_pass_store";
import { toBoardingPassTabList } from "./check_in_passes";
import { boardingPassGroupKey } from "./merge_passes";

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

/** What the page of passes opens with. Of a pass that can't be read any more, the phone may know how it was. */
export async function passesToShow(response: DspBoardingPassResponse): Promise<{
  readonly dspBoardingPassData?: DspBoardingPassResponse;
  readonly refxBoardingPassData?: readonly BoardingPassGroup[];
}> {
  // Only passes are stored, and no confirmations.
  if (lacksPasses(response) && boardingDocumentStatusOf(response) === "boardingPass") {
    try {
      const { boardingPassesTabList = [] } = toBoardingPassTabList(response);
      await mergeStoredBoardingPasses({ boardingPassesTabList });
      const keys = boardingPassesTabList.map(boardingPassGroupKey);
      const stored = await readStoredTabList();
      return { refxBoardingPassData: stored.filter((group) => keys.includes(boardingPassGroupKey(group))) };
    } catch (failure) {
      reportFailure(failure);
    }
  }
  return { dspBoardingPassData: response };
}

/** At once, since somebody is about to change what is stored. */
export function storeKeptPasses(): void {
  document.removeEventListener("visibilitychange", storeKeptPasses);
  const lists = unstored.splice(0).map(({ passes, links }) => toBoardingPassTabList(passes, links));
  const boardingPassesTabList = lists.flatMap((list) => list.boardingPassesTabList ?? []);
  if (lists.length) mergeStoredBoardingPasses({ boardingPassesTabList }).catch(reportFailure);
}
