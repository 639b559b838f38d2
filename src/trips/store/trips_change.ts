import { observable } from "mobx";
import { appNavigator } from "#/toolkit/navigator";

/** Says that other trips are stored than before. */
export class TripsChange {
  /** The route or component that has changed them. */
  readonly from: string;
  /** Whether the member's account may list still others, and has to be asked. */
  readonly asksAccount: boolean;

  constructor(from = appNavigator.currentRouteName, { asksAccount = false } = {}) {
    this.from = from;
    this.asksAccount = asksAccount;
  }

  /** Whether a page has to read the stored trips anew. It knows of its own changes. */
  concerns(route: string): boolean {
    return this.from !== route;
  }
}

/** The latest change. Whoever has changed trips for people sets a new one. */
export const latestTripsChange = observable.box(new TripsChange(""), { deep: false });
