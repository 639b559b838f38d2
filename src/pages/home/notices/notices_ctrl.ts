import { observable, observableRef } from "mobx";
import { logDebug } from "#/core/report/app_log";
import { HomePartCtrl } from "#/pages/home/home_part";
import {
  fetchImportantNotices,
  type ImportantNotice,
  noticeDuration,
  noticesInForce,
} from "./important_notices";

export class NoticesCtrl extends HomePartCtrl {
  readonly data = "home";
  @observable accessor isLoaded = false;
  @observableRef accessor notices: readonly ImportantNotice[] = [];
  /** How long each notice stays, in seconds. */
  @observable accessor duration = 3;
  readonly #load = this.latestRun();

  /** Loads the notices anew. After a failure the old ones stay. */
  async reload(): Promise<boolean> {
    const signal = this.#load.start();
    try {
      const response = await fetchImportantNotices(signal);
      this.notices = noticesInForce(response);
      this.duration = noticeDuration(response);
      return true;
    } catch (error) {
      if (!signal.aborted) logDebug("homepage - important notices", error);
      return signal.aborted;
    } finally {
      this.isLoaded = true;
    }
  }
}
