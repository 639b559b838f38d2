import { appNavigator } from "./navigator";
import type { DialogOptions, PanelView, SheetOptions } from "./stack_entry";

/**
 * Lays a sheet over the page and answers with what it closes with, or nothing when it is dismissed:
 *
 *     const country = await showSheet<Country>((close) => <CountryList onPick={close} />);
 */
export function showSheet<Answer>(
  view: PanelView<Answer>,
  options: SheetOptions = {},
): Promise<Answer | undefined> {
  return appNavigator.openPanel("sheet", view, options);
}

/** Asks or tells people something in the middle of the screen. Otherwise like `showSheet`. */
export function showDialog<Answer>(
  view: PanelView<Answer>,
  options: DialogOptions = {},
): Promise<Answer | undefined> {
  return appNavigator.openPanel("dialog", view, options);
}
