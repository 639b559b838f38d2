import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { BaseCtrl } from "./base_ctrl";
import { titleId, useCtrl, useEntry } from "./entry_context";
import { appNavigator } from "./navigator";
import { showDialog, showSheet } from "./panels";
import type { PageModule, Route, RouteName } from "./routes";
import { arrivedAt, startAt } from "./testing";
import { currentToast } from "./toaster";

const log: string[] = [];
/** The calls that the hooks of single routes have heard. */
const ownRoute: string[] = [];

// A number that every page shows, and each that starts changes. That must not redraw the others while it is being drawn itself;
// React says so only once, so all tests here listen.
const visits = observable({ count: 0 });

class StopCtrl extends BaseCtrl {
  constructor(readonly city: string) {
    super();
    log.push(`${city} made`);
  }
  override onStart = () => {
    visits.count++;
  };
  override onCovered = () => log.push(`${this.city} covered`);
  override onShownAgain = () => log.push(`${this.city} shown again`);
  override onClose = () => {
    const isDrawn = [...document.querySelectorAll("h1")].some((title) => title.textContent === this.city);
    log.push(`${this.city} closed${isDrawn ? " under people's eyes" : ""}`);
  };
  leave = (answer: string) => this.closePage(answer);
  goOn = (where: string, options?: { orLater: boolean }) =>
    this.leadOn(() => appNavigator.open(where as RouteName), options);
}

const Visits = observer(() => <output>{visits.count}</output>);

let draws = 0;

const StopPage = observer(() => {
  const { city } = useCtrl(StopCtrl);
  const [note, setNote] = useState("");
  draws++;
  return (
    <>
      <h1 id={titleId(useEntry())}>{city}</h1>
      <input aria-label={`Note on ${city}`} value={note} onChange={({ target }) => setNote(target.value)} />
      <Visits />
    </>
  );
});

const stop = (city: string): PageModule => ({
  provide: (scope) => scope.provide(StopCtrl, () => new StopCtrl(city)),
  default: StopPage,
  pageObserver: { onPageBuilt: ({ name }) => ownRoute.push(name) },
});

const cities = ["/home", "/lima", "/oslo", "/rome", "/updater"];
const routes: Route[] = cities.map((name) => ({
  name,
  load: async () => stop(name.slice(1)),
  transition: name === "/oslo" ? undefined : "none",
}));
routes.push({ name: "/broken", load: () => Promise.reject(new Error("The code of this page is missing")) });
let arrive: (module: PageModule) => void = () => {};
routes.push({ name: "/slow", load: () => new Promise((resolve) => (arrive = resolve)) });

const home = "/home" as RouteName;
const pause = () => new Promise((done) => setTimeout(done, 20));
const open = (name: string, options = {}) => appNavigator.open(name as RouteName, {}, options);
const names = () => appNavigator.stack.pages.map((entry) => entry.name.slice(1)).join(" ");

let complaints: MockInstance<typeof console.error>;
afterEach(() => expect(complaints).not.toHaveBeenCalled());

beforeEach(async () => {
  complaints = vi.spyOn(console, "error");
  await startAt("/home", routes);
  await pause();
  log.length = 0;
});

test("everyone who opened a page gets an answer, and a page closes itself, not what lies on top", async () => {
  const answers = Promise.all([open("/lima"), open("/oslo"), open("/rome")]);
  await vi.waitFor(() => expect(names()).toBe("home lima oslo rome"));
  appNavigator.stack.pages[2]?.scope.find(StopCtrl).leave("from below");
  expect(names()).toBe("home lima rome");
  appNavigator.close("from the top");
  appNavigator.closeUntil(home);
  expect(await answers).toEqual([undefined, "from below", "from the top"]);
  appNavigator.close();
  expect(names()).toBe("home");
});

test("a page that closes late takes its sheets along, but no dialog and no other page's sheet", async () => {
  void open("/lima");
  await arrivedAt("/home", "/lima");
  const fares = showSheet(() => "Fares of Lima");
  const paid = showDialog(() => "You have paid");
  await vi.waitFor(() => expect(appNavigator.stack.entries).toHaveLength(4));
  appNavigator.stack.pages[1]?.scope.find(StopCtrl).leave("late");
  expect(await fares).toBeUndefined();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("You have paid");
  appNavigator.close("read");
  expect(await paid).toBe("read");
  void showSheet(() => "Seats");
  void open("/lima");
  await arrivedAt("/home", "/lima");
  appNavigator.stack.pages[1]?.scope.find(StopCtrl).leave("at once");
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Seats");
});

test("news that yields to pages stays above one that was loading already, and isn't buried by the next", async () => {
  void open("/slow");
  const news = showDialog(() => "You have paid", { yieldsToPages: true });
  await pause();
  arrive(stop("slow"));
  await arrivedAt("/home", "/slow");
  await expect.element(page.getByRole("dialog")).toHaveTextContent("You have paid");
  void open("/lima");
  expect(await news).toBeUndefined();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(names()).toBe("home slow lima");

  const newer = showDialog(() => "You have paid again", { yieldsToPages: true });
  await expect.element(page.getByRole("dialog")).toBeVisible();
  void open("/slow");
  appNavigator.stack.top?.close("read");
  await pause();
  arrive(stop("slow"));
  expect(await newer).toBe("read");
});

test("controllers hear when pages cover them, and close once their view has gone, the last page first", async () => {
  void open("/lima");
  void open("/oslo");
  await arrivedAt("/home", "/lima", "/oslo");
  void showSheet(() => "Fares");
  appNavigator.closeUntil(home);
  const before = ["home covered", "lima made", "lima covered", "oslo made"];
  await vi.waitFor(() => expect(log).toEqual([...before, "home shown again", "oslo closed", "lima closed"]));
});

test("opening and closing what lies above draws no page again, and what was typed stays", async () => {
  await page.getByLabelText("Note on home").fill("window seat");
  draws = 0;
  void open("/lima");
  await arrivedAt("/home", "/lima");
  void showSheet(() => "Fares");
  await expect.element(page.getByRole("dialog")).toBeVisible();
  appNavigator.closeUntil(home);
  await arrivedAt("/home");
  expect(draws).toBe(1);
  await expect.element(page.getByLabelText("Note on home")).toHaveValue("window seat");
});

const steps: [string, () => void, string][] = [
  ["the route on top isn't opened again", () => open("/oslo"), "home lima oslo"],
  ["unless asked for", () => open("/oslo", { again: true }), "home lima oslo oslo"],
  ["an unknown route leads to the updater", () => open("/nowhere"), "home lima oslo updater"],
  ["replace", () => appNavigator.replace("/rome" as RouteName), "home lima rome"],
  ["replace all", () => appNavigator.replaceAll("/rome" as RouteName), "rome"],
  ["open above a page", () => appNavigator.openAbove(home, "/rome" as RouteName), "home rome"],
  ["close down to a page", () => appNavigator.closeUntil("/lima" as RouteName), "home lima"],
  ["down to a page that isn't there", () => appNavigator.closeUntil("/rome" as RouteName), "home"],
];

test.each(steps)("%s", async (_, step, expected) => {
  void open("/lima");
  void open("/oslo");
  await arrivedAt("/home", "/lima", "/oslo");
  step();
  await pause();
  await arrivedAt(...expected.split(" ").map((name) => `/${name}`));
});

test("while a page loads, a second tap does nothing, later steps wait, and back calls it off", async () => {
  const answers = Promise.all([open("/slow"), open("/slow")]);
  void open("/lima");
  appNavigator.back();
  await pause();
  expect(names()).toBe("home");
  arrive(stop("slow"));
  await vi.waitFor(() => expect(names()).toBe("home slow"));
  appNavigator.close("seen");
  expect(await answers).toEqual(["seen", undefined]);

  const calledOff = open("/slow");
  appNavigator.back();
  expect(await calledOff).toBeUndefined();
  arrive(stop("slow"));
  await pause();
  expect(names()).toBe("home");
});

test("a page whose code or controller fails isn't opened, and people are told", async () => {
  const reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  expect(await open("/broken")).toBeUndefined();
  expect(names()).toBe("home");
  expect(currentToast()?.message).toBe("Oops! Something went wrong");
  expect(reported).toHaveBeenCalledOnce();
});

test("back closes the top, unless that answers itself or has to be answered", async () => {
  void open("/lima");
  await vi.waitFor(() => expect(names()).toBe("home lima"));
  const lima = appNavigator.stack.pages[1]?.scope.find(StopCtrl) as StopCtrl;
  lima.onBack = () => true;
  appNavigator.back();
  expect(names()).toBe("home lima");

  const answer = showDialog<string>(
    (close) => (
      <button type="button" onClick={() => close("yes")}>
        Yes
      </button>
    ),
    {
      dismissible: false,
    },
  );
  const yes = page.getByRole("button", { name: "Yes" });
  await expect.element(yes).toBeVisible();
  appNavigator.back();
  await userEvent.keyboard("{Escape}");
  document.elementFromPoint(5, 5)?.dispatchEvent(new MouseEvent("click", { bubbles: true }));
  await yes.click();
  expect(await answer).toBe("yes");

  lima.onBack = () => false;
  appNavigator.back();
  expect(names()).toBe("home");
});

test("observers hear of pages, not of what lies over them, and tell closed from replaced", async () => {
  const heard: string[] = [];
  ownRoute.length = 0;
  const stopObserving = appNavigator.stack.observe({
    onPageCalled: ({ name }) => heard.push(`${name} called`),
    onPageBuilt: ({ name }) => heard.push(`${name} built`),
    onPageShownAgain: ({ name }) => heard.push(`${name} shown again`),
    onPageDisposed: ({ name }, how) => heard.push(`${name} ${how}`),
  });
  void open("/lima");
  await arrivedAt("/home", "/lima");
  void appNavigator.replace("/oslo" as RouteName);
  await arrivedAt("/home", "/oslo");
  void showSheet(() => "Fares");
  appNavigator.close();
  appNavigator.close();
  await pause();
  stopObserving();
  expect(heard).toEqual([
    "/lima called",
    "/lima built",
    "/oslo called",
    "/lima replaced",
    "/oslo built",
    "/oslo closed",
    "/home shown again",
  ]);
  expect(ownRoute).toEqual(["/lima", "/oslo"]);
});

test("only the page in front leads on; what has to happen waits until people are back there", async () => {
  const start = appNavigator.stack.pages[0]?.scope.find(StopCtrl);
  void showSheet(() => "Fares");
  start?.goOn("/lima");
  await arrivedAt("/home", "/lima");
  start?.goOn("/oslo", { orLater: true });
  start?.goOn("/rome", { orLater: true });
  await pause();
  expect(names()).toBe("home lima");
  appNavigator.close();
  await arrivedAt("/home", "/rome");
  appNavigator.closeUntil(home);
  await arrivedAt("/home");

  void open("/slow");
  start?.goOn("/lima");
  await pause();
  arrive(stop("slow"));
  await arrivedAt("/home", "/slow");
});

test("the focus goes into each new page, sheet and dialog, and comes back to where it was", async () => {
  const note = page.getByLabelText("Note on home");
  await note.click();
  void open("/lima");
  await expect.element(page.getByRole("main", { name: "lima" })).toHaveFocus();
  void showSheet(() => "Fares", { label: "Choose a fare" });
  await expect.element(page.getByRole("dialog", { name: "Choose a fare" })).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("main", { name: "lima" })).toHaveFocus();
  appNavigator.back();
  await expect.element(note).toHaveFocus();
});
