import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import { type LetterListProps, SearchableLetterList } from "./searchable_letter_list";

/** Lets people search a long list. Answers nothing when they close it. */
export function showLetterListSheet<Item>(
  list: Omit<LetterListProps<Item>, "onSelected">,
): Promise<Item | undefined> {
  return showSheet<Item>(
    (close) => (
      <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
        <SearchableLetterList {...list} onSelected={close} />
      </BottomSheetPanel>
    ),
    { label: list.searchLabel, height: 0.9, draggable: { from: 0.25, to: 0.9 } },
  );
}
