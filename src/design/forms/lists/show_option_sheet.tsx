import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import type { SheetOptions } from "#/toolkit/stack_entry";
import { type OptionItem, OptionListSheet } from "./option_list_sheet";

interface Choice<Item> {
  title: string;
  /** What people should know before they choose. */
  info?: string;
  items: readonly Item[];
  /** How an item is shown, and what tells it from the others. */
  optionOf: (item: Item) => Omit<OptionItem<Item>, "value">;
  selected?: Item | undefined;
  /** What a screen reader calls the handle. */
  handle?: string;
  sheet?: SheetOptions;
}

/** Lets people choose from a short list. Answers nothing when they close it. */
export function showOptionSheet<Item>(choice: Choice<Item>): Promise<Item | undefined> {
  const { title, info, items, selected, sheet = { height: 0.5 } } = choice;
  const toOption = (value: Item) => ({ ...choice.optionOf(value), value });
  return showSheet<Item>(
    (close) => (
      <BottomSheetPanel header={<SheetHandle label={choice.handle} />} contentPadding={0}>
        <OptionListSheet
          title={title}
          info={info}
          options={items.map(toOption)}
          selected={selected === undefined ? undefined : toOption(selected)}
          onSelect={close}
        />
      </BottomSheetPanel>
    ),
    sheet,
  );
}
