import { trackButtonTap } from "#/analytics/tracking";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { openMenuEntry } from "#/pages/menu/open_menu_entry";
import { appNavigator } from "#/toolkit/navigator";
import { showSheet } from "#/toolkit/panels";
import { MoreSheet } from "./more_sheet";

/** Opens a shortcut of the home page. */
export async function openShortcut(shortcut: QuickMenuShortcut): Promise<void> {
  if (shortcut.tag === "goto_More") await openMoreShortcuts();
  else await openMenuEntry(shortcut, "home");
}

/** Shows all shortcuts. Their sheet has closed before an entry of it opens. */
async function openMoreShortcuts(): Promise<void> {
  const choice = showSheet<QuickMenuShortcut | "manage">((close) => <MoreSheet onChoice={close} />, {
    height: 0.65,
    draggable: { from: 0.3, to: 0.9 },
  });
  trackButtonTap("Shortcut More", "home");
  const chosen = await choice;
  if (chosen === "manage") await appNavigator.open("/quick_menu");
  else if (chosen) await openMenuEntry(chosen, "more");
}
