import { observable } from "mobx";
import { appNavigator } from "#/toolkit/navigator";

interface RequestParts {
  /** What changed. Only "trips" is in use: other trips are stored than before. */
  readonly name?: string;
  readonly params?: { readonly retryTripCall?: boolean };
  /** The route or component that asks. */
  readonly from?: string;
}

/** Leads nowhere: it asks the tab pages to load their data anew. */
export class TabNavigationRequest {
  readonly name: string;
  readonly params: { readonly retryTripCall?: boolean };
  readonly from: string;
  readonly timestamp = Date.now();

  constructor({ name = "", params = {}, from = appNavigator.currentRouteName }: RequestParts = {}) {
    this.name = name;
    this.params = params;
    this.from = from;
  }

  /** Whether a page has to read the stored trips anew. It knows of its own changes. */
  concernsTripsOf(route: string): boolean {
    return this.name === "trips" && this.from !== route;
  }
}

/** The latest request. Whoever has changed trips for the user sets a new one. */
export const currentTabRequest = observable.box(new TabNavigationRequest({ from: "" }), { deep: false });
