import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { EntryView } from "./entry_view";
import { FailedView } from "./failed_view";
import { appNavigator } from "./navigator";
import { PanelEntry } from "./stack_entry";

/** Draws the stack of pages, sheets and dialogs. */
export const StackView = observer(function StackView() {
  // Effects run from the inside out: the views that are no longer drawn have ended by now.
  useEffect(() => appNavigator.stack.closeGone());
  useEffect(() => {
    document.addEventListener("keydown", closePanel);
    return () => document.removeEventListener("keydown", closePanel);
  }, []);
  if (appNavigator.cannotStart) {
    return <FailedView way="alert_try_again" onTap={() => window.location.reload()} />;
  }
  return appNavigator.stack.drawn.map((entry) => <EntryView key={entry.id} entry={entry} />);
});

/** Takes Escape for back on sheets and dialogs. While a word is being composed, that key belongs to the keyboard. */
function closePanel({ key, isComposing, defaultPrevented }: KeyboardEvent): void {
  if (key !== "Escape" || isComposing || defaultPrevented) return;
  if (appNavigator.stack.top instanceof PanelEntry) appNavigator.back();
}
