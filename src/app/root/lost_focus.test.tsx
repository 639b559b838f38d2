import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { FoldingContent } from "#/design/cards/panels/folding_content";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Route, RouteName } from "#/toolkit/routes";
import { arrivedAt, button, startAt } from "#/toolkit/testing";

const pageOf = (name: string, draw: () => ReactNode): Route => ({
  name,
  load: async () => ({ default: observer(draw) }),
});

type Change = (part: string) => void;

const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));
function wait(end: () => void, change: Change): void {
  change("wait");
  setTimeout(end, 300);
}
const rows = (names: readonly string[], change: Change) => (
  <ul>
    {names.map((name) => (
      <li key={name}>
        <button type="button" onClick={() => change(name)}>
          {name}
        </button>
      </li>
    ))}
  </ul>
);

/** What a page draws at first, and what of it after a press. Between both, the page may wait. */
const cases: Record<string, (pressed: string, change: Change) => ReactNode> = {
  "a list grows": (pressed, change) => (
    <>
      {rows(pressed === "come" ? ["First", "Second", "Third"] : ["First"], change)}
      {!pressed && (
        <button type="button" onClick={() => wait(() => change("come"), change)}>
          More
        </button>
      )}
      {pressed === "wait" && <div inert>A card that is on its way</div>}
      <button type="button">Further down</button>
    </>
  ),
  "a row goes": (pressed, change) => (
    <>
      <button type="button">Above</button>
      {rows(
        ["First", "Second", "Third"].filter((name) => name !== pressed),
        change,
      )}
    </>
  ),
  "a card goes, another one fills the list up, and one more stands elsewhere": (pressed, change) => (
    <>
      {pressed && <h2 style={{ visibility: "hidden" }}>On a covered tab</h2>}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls can be reached by keys */}
      <ul tabIndex={0}>
        {["First", "Second", "Third", "Fourth"]
          .filter((name) => name !== pressed)
          .slice(0, 3)
          .map((name) => (
            <li key={name}>
              <h3>{name}</h3>
              <button type="button" onClick={() => change(name)}>
                Delete {name}
              </button>
            </li>
          ))}
      </ul>
      {pressed && <h2>Offers</h2>}
    </>
  ),
  "an extra is taken back": (pressed, change) => (
    <article>
      <button type="button">Seats {pressed ? <span>from 12 pounds</span> : "12A"}</button>
      {!pressed && (
        <div>
          <button type="button" onClick={() => change("removed")}>
            Remove
          </button>
        </div>
      )}
    </article>
  ),
  "a notice is closed": (pressed, change) => (
    <>
      {!pressed && (
        <p>
          News{" "}
          <button type="button" onClick={() => change("Close")}>
            Close
          </button>
        </p>
      )}
      <p>Who travels?</p>
      <label>
        Name <input />
      </label>
      <button type="button">Go on</button>
    </>
  ),
  "a step ends": (pressed, change) =>
    pressed ? (
      <section key="second">
        <button type="button">Details</button>
        <h2>Extras</h2>
      </section>
    ) : (
      <section key="first">
        <button type="button" onClick={() => change("done")}>
          Done
        </button>
      </section>
    ),
  "a page that couldn't be pulled for a while is drawn anew": (pressed, change) => (
    <RefreshableView onRefresh={async () => {}} rests={pressed === "wait"}>
      {pressed === "come" ? (
        <h2>Journeys</h2>
      ) : (
        <button type="button" onClick={() => wait(() => change("come"), change)}>
          Continue
        </button>
      )}
    </RefreshableView>
  ),
  "a list is away for a while": (pressed, change) =>
    pressed === "wait" ? (
      <p role="progressbar">Loading</p>
    ) : (
      rows(["First", "Second"], () => wait(() => change("back"), change))
    ),
  "a card is drawn anew": (pressed, change) => (
    <section key={pressed}>
      <h3>London</h3>
      {rows(["First", "Second"], () => change("anew"))}
    </section>
  ),
  "one of two is removed, and the other one drawn anew": (pressed, change) => (
    <section key={pressed}>
      <h3>Extras</h3>
      {["Lounge", "Meal"].slice(pressed ? 1 : 0).map((name) => (
        <p key={name}>
          {name}
          <button type="button" onClick={() => change("removed")}>
            Remove
          </button>
        </p>
      ))}
    </section>
  ),
  "a failure gives way to a page of somebody else": (pressed, change) => (
    <>
      <header>
        <h1>Sign in</h1>
        <button type="button">Close</button>
      </header>
      {pressed ? (
        <iframe title="Hosted" />
      ) : (
        <button type="button" onClick={() => change("hosted")}>
          Try again
        </button>
      )}
    </>
  ),
  "a section is saved": (pressed, change) =>
    ["Passport", "Visa"].map((name, place) => (
      <section key={name}>
        <h3>
          <button type="button" aria-expanded={pressed ? place === 1 : place === 0}>
            {name}
          </button>
        </h3>
        <FoldingContent isOpen={pressed === "saved" ? place === 1 : place === 0}>
          <input aria-label={`Number of ${name}`} />
          <BusyBox isBusy={pressed === "wait"}>
            <button type="button" onClick={() => wait(() => change("saved"), change)}>
              Save {name}
            </button>
          </BusyBox>
        </FoldingContent>
      </section>
    )),
};

test.each([
  ["a list grows", "More", "Second"],
  ["a row goes", "Second", "Third"],
  ["a row goes", "Third", "Second"],
  ["a card goes, another one fills the list up, and one more stands elsewhere", "Delete Second", "Third"],
  ["a card goes, another one fills the list up, and one more stands elsewhere", "Delete Third", "Fourth"],
  ["an extra is taken back", "Remove", "Seats from 12 pounds"],
  ["a notice is closed", "Close", "Go on"],
  ["a step ends", "Done", "Extras"],
  ["a page that couldn't be pulled for a while is drawn anew", "Continue", "Journeys"],
  ["a list is away for a while", "Second", "Second"],
  ["a card is drawn anew", "Second", "Second"],
  ["one of two is removed, and the other one drawn anew", "Remove", "Extras"],
  ["a failure gives way to a page of somebody else", "Try again", "Sign inClose"],
  ["a section is saved", "Save Passport", "Visa"],
])("when %s after a press of %s, the focus goes on at %s", async (name, pressed, next) => {
  const state = observable.box("");
  const change = (part: string) => runInAction(() => state.set(part));
  await startAt("/start", [pageOf("/start", () => cases[name]?.(state.get(), change))]);
  await button(pressed).first().click();
  const focused = () => document.activeElement?.textContent;
  await expect.poll(focused).toBe(next);
  await pause(300);
  expect(focused()).toBe(next);
});

test("a button that stays leads keys to what it has added", async () => {
  const flights = observable.array(["First"]);
  const Flights = observer(() => {
    const { focus } = useEntry();
    return (
      <>
        {flights.map((name) => (
          <section key={name}>
            <h2>{name}</h2>
            {flights.length > 1 && <button type="button">Remove</button>}
          </section>
        ))}
        <p>
          <button type="button" onClick={() => focus.goOnAtAdded(() => flights.push("Second"))}>
            Add
          </button>
        </p>
      </>
    );
  });
  await startAt("/start", [pageOf("/start", () => <Flights />)]);
  await button("Add").click();
  await expect.element(page.getByRole("heading", { name: "Second" })).toHaveFocus();
});

test("the keyboard that people have closed by its own key stays closed, also after what they asked for", async () => {
  const isLoading = observable.box(false);
  const load = (loading: boolean) => runInAction(() => isLoading.set(loading));
  const search = () => (
    <>
      <FormTextField hint="Find" value="" enterKeyHint="search" onSubmitted={() => load(true)} />
      {isLoading.get() ? <LoadingOverlay /> : <p>Nothing</p>}
    </>
  );
  await startAt("/start", [pageOf("/start", search)]);
  await page.getByRole("textbox").click();
  await userEvent.keyboard("x{Enter}");
  await expect.element(page.getByRole("alertdialog")).toHaveFocus();
  load(false);
  await expect.element(page.getByRole("main")).toHaveFocus();
});

test("a loading layer that ends late leaves the focus on the page that has come above it", async () => {
  const isPaying = observable.box(false);
  const pay = () => (
    <>
      <button type="button" onClick={() => runInAction(() => isPaying.set(true))}>
        Pay
      </button>
      {isPaying.get() && <LoadingOverlay />}
    </>
  );
  await startAt("/start", [
    pageOf("/start", pay),
    pageOf("/confirmed", () => <button type="button">Share</button>),
  ]);
  await button("Pay").click();
  await expect.element(page.getByRole("alertdialog")).toHaveFocus();
  void appNavigator.open("/confirmed" as RouteName);
  await arrivedAt("/start", "/confirmed");
  const inFront = () => document.activeElement?.closest("main")?.textContent;
  expect(inFront()).toBe("Share");
  runInAction(() => isPaying.set(false));
  await pause(300);
  expect(inFront()).toBe("Share");
  await userEvent.keyboard("{Tab}");
  await expect.element(button("Share")).toHaveFocus();
  appNavigator.back();
  await expect.element(button("Pay")).toHaveFocus();
});

test("keys that go beyond the last control begin anew at the first", async () => {
  await startAt("/start", [pageOf("/start", () => rows(["First", "Last"], () => {}))]);
  (button("Last").element() as HTMLElement).focus();
  await userEvent.keyboard("{Tab}");
  await pause(100);
  await userEvent.keyboard("{Tab}");
  await expect.element(button("First")).toHaveFocus();
});
