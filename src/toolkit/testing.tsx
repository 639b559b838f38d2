import type { ReactNode } from "react";
import { expect, vi } from "vitest";
import { type Locator, page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { appNavigator } from "./navigator";
import { RootOverlay } from "./root_overlay";
import { joinRoutes, type Route, type RouteName } from "./routes";
import { StackView } from "./stack_view";
import { forgetToasts } from "./toaster";

/** Waits until nothing on the stack moves any more, and its pages have these names. For tests. */
export async function arrivedAt(...names: string[]): Promise<void> {
  await vi.waitFor(() => {
    expect(appNavigator.stack.pages.map(({ name }) => name)).toEqual(names);
    expect(appNavigator.stack.drawn.every(({ phase }) => phase === "shown")).toBe(true);
  });
}

/** The button of this whole name, or of one that matches. For tests. */
export const button = (name: string | RegExp): Locator => page.getByRole("button", { name, exact: true });

/** Pages that hold nothing but their names, in place of those around. For tests. */
export const emptyPages = (...names: readonly string[]): readonly Route[] =>
  names.map((name) => ({ name, load: async () => ({ default: () => <p>{name}</p> }) }));

/** The whole app, with what lies above all pages: nobody reaches a button below a loading layer that stays. */
const WHOLE_APP = (
  <>
    <StackView />
    <RootOverlay />
  </>
);

/** Draws the app with these routes and opens the first page. What an earlier test left has gone. For tests. */
export async function startAt(
  first: string,
  routes: readonly Route[],
  app: ReactNode = WHOLE_APP,
): Promise<void> {
  forgetToasts();
  await render(app);
  const before = appNavigator.stack.top;
  appNavigator.start(joinRoutes([routes]), first as RouteName);
  await vi.waitFor(() => expect(appNavigator.stack.top).not.toBe(before));
  await arrivedAt(first);
}

/** Draws the app with a single page that shows this view. For tests. */
export const startWith = (View: () => ReactNode): Promise<void> =>
  startAt("/start", [{ name: "/start", load: async () => ({ default: View }) }]);
