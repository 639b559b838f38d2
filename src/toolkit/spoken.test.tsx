import { observer } from "mobx-react-lite";
import { afterEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { EntryContext } from "./entry_context";
import { appNavigator } from "./navigator";
import { spokenText, useSpoken } from "./spoken";
import type { StackEntry } from "./stack_entry";

afterEach(() => {
  vi.restoreAllMocks();
});

const Total = observer(function Total({ total }: { total: string }) {
  useSpoken(total);
  return total;
});

test("a new total is said, and isn't there any more for whoever reads on", async () => {
  const entry = {} as StackEntry;
  vi.spyOn(appNavigator.stack, "top", "get").mockReturnValue(entry);
  const show = (total: string) => (
    <EntryContext value={entry}>
      <Total total={total} />
    </EntryContext>
  );
  const { rerender } = await render(show("Total USD 20"));
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  await rerender(show("Total USD 30"));
  vi.advanceTimersByTime(500);
  expect(spokenText()).toBe("Total USD 30");
  vi.advanceTimersByTime(5000);
  expect(spokenText()).toBe("");
});
