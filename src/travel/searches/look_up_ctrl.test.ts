import { observable } from "mobx";
import { expect, test } from "vitest";
import { announceSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { LookUpCtrl } from "./look_up_ctrl";

class LookUp extends LookUpCtrl {
  @observable accessor flight = "";
  @observable accessor from: string;

  constructor(from = "") {
    super();
    this.from = from;
    BaseCtrl.start(this, undefined);
  }

  override onStart(): void {
    this.keepEntries("flight", "from");
  }

  enter(flight: string): void {
    this.flight = flight;
  }

  find(): void {
    this.endLookUp();
  }
}

test.each<[string, (visit: LookUp) => void, string, string]>([
  ["nothing more", () => {}, "", "ZQ1"],
  ["found it", (visit) => visit.find(), "", ""],
  ["found it and begun the next", (visit) => [visit.find(), visit.enter("ZQ2")], "", "ZQ2"],
  ["signed out", () => announceSignedOut({}), "", ""],
  ["come back with a route", () => {}, "LHR", ""],
])("who has entered a flight and %s", (_, leave, from, found) => {
  const visit = new LookUp();
  visit.enter("ZQ1");
  leave(visit);
  BaseCtrl.close(visit);
  const next = new LookUp(from);
  expect([next.flight, next.from]).toEqual([found, from]);
});
