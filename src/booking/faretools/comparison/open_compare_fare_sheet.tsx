import type { FareSelectionCtrl } from "#/booking/fare/fare_selection_ctrl";
import { showSheet } from "#/toolkit/panels";
import { CompareFareSheet } from "./compare_fare_sheet";

/** Sets two of the fares found side by side. */
export async function openCompareFareSheet({
  boundList,
  bookingState,
}: Pick<FareSelectionCtrl, "boundList" | "bookingState">): Promise<void> {
  const dictionaries = boundList.response?.dictionaries;
  const families = Object.entries(dictionaries?.fareFamilyWithServices ?? {});
  const codes = families
    .sort(([, { hierarchy: one = 0 }], [, { hierarchy: other = 0 }]) => other - one)
    .map(([code]) => code);
  await showSheet(
    () => (
      <CompareFareSheet
        codes={codes}
        fareFamilies={bookingState.fareAttributes?.fareFamilies}
        dictionaries={dictionaries}
      />
    ),
    { height: 0.6, draggable: { from: 0.3, to: 0.9 } },
  );
}
