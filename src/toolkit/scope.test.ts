import { observable } from "mobx";
import { expect, test, vi } from "vitest";
import { BaseCtrl } from "./base_ctrl";
import { Scope } from "./scope";

class Trips extends BaseCtrl {
  @observable accessor count = 0;
  readonly log: string[] = [];

  override onStart(): void {
    this.watch(
      () => this.count,
      (count) => this.log.push(`${count} trips`),
    );
    this.every(1, () => this.log.push("tick"));
    this.own(() => {
      throw new Error("This release fails on purpose");
    });
    this.signal.addEventListener("abort", () => this.log.push("requests aborted"));
  }

  override onReady(): void {
    this.log.push("ready");
  }

  override onClose(): void {
    this.log.push("closed");
  }
}

class Filter extends BaseCtrl {}

test("a controller is made at its first lookup and ends with its scope, whatever fails", async () => {
  const reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  const make = vi.fn(() => new Trips());
  const scope = new Scope();
  scope.provide(Trips, make);
  scope.provide(Trips, () => new Trips());
  expect(make).not.toHaveBeenCalled();

  const trips = scope.find(Trips);
  expect(scope.find(Trips)).toBe(trips);
  await vi.waitFor(() => expect(trips.log).toContain("ready"));
  trips.count = 2;
  scope.close();
  scope.close();
  trips.count = 3;
  const atTheEnd = trips.log.filter((line) => line !== "tick");
  expect(atTheEnd).toEqual(["ready", "2 trips", "requests aborted", "closed"]);
  expect(reported).toHaveBeenCalledOnce();

  const ticks = trips.log.length;
  await new Promise((done) => setTimeout(done, 20));
  expect(trips.log).toHaveLength(ticks);
});

test("a lookup asks the page, then those below it by now, then the app", () => {
  const app = new Scope();
  const list = new Scope(undefined, () => app);
  let below = list;
  const sheet = new Scope(undefined, () => below);
  app.provide(Trips, () => new Trips());
  list.provide(Trips, () => new Trips());
  sheet.share(Filter, () => new Filter());
  sheet.share(Trips, () => new Trips());

  expect(sheet.find(Trips)).toBe(list.find(Trips));
  expect(() => list.find(Filter)).toThrow("Filter is provided neither here nor on a page below");
  expect(sheet.find(Filter)).toBeInstanceOf(Filter);
  below = app;
  expect(sheet.find(Trips)).toBe(app.find(Trips));
});

test("replacing a value closes the old one, unless it is the same", () => {
  const scope = new Scope();
  const first = new Trips();
  vi.spyOn(window, "reportError").mockImplementation(() => {});
  scope.replace(Trips, first);
  scope.replace(Trips, first);
  expect(first.log).not.toContain("closed");
  scope.replace(Trips, new Trips());
  expect(first.log).toContain("closed");
  expect(scope.find(Trips)).not.toBe(first);
});
