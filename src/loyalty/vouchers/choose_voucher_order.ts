import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import type { VoucherSortOption } from "#/loyalty/vouchers/rules/sort_options";
import { translate } from "#/toolkit/translations";

interface Choice {
  readonly options: readonly VoucherSortOption[];
  readonly selected: string;
  readonly title: string;
  /** What a screen reader calls the sheet's handle. */
  readonly handle?: string;
}

/** Lets people choose the order of a list of vouchers. Answers nothing when they leave it. */
export async function chooseVoucherOrder({
  options,
  selected,
  title,
  handle,
}: Choice): Promise<string | undefined> {
  const option = await showOptionSheet({
    title,
    items: options,
    optionOf: ({ value, key }) => ({ id: value, label: translate(key) }),
    selected: options.find(({ value }) => value === selected),
    handle: handle ?? "bottom_sheet_handle",
    sheet: { height: 0.65 },
  });
  return option?.value;
}
