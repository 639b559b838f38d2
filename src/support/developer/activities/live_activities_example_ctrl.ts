import { observable, runInAction } from "mobx";
import { logDebug } from "#/core/report/app_log";
import { type LiveActivity, liveActivities } from "#/platform/live_activities";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { checkInOpen } from "./sample_activities";

/** Tries out live activities. Each try first asks whether the phone has any at all. */
export class LiveActivitiesExampleCtrl extends BaseCtrl {
  readonly ids = observable.array<string>();

  override onStart(): void {
    this.#logEach("activityUpdate", "Activity update:");
    this.#logEach("schemeData", "Activity Scheme Data:");
    void this.#ifEnabled(async () => {
      const { ids } = await liveActivities.getAllActivitiesIds();
      runInAction(() => this.ids.replace(ids));
    });
  }

  start(): Promise<void> {
    return this.#ifEnabled(async () => {
      const { id } = await liveActivities.createActivity({ data: checkInOpen });
      runInAction(() => this.ids.push(id));
    });
  }

  update(data: LiveActivity): Promise<void> {
    return this.#ifEnabled(async () => {
      const id = this.ids.at(-1);
      if (id) await liveActivities.updateActivity({ id, data });
    });
  }

  async endAll(): Promise<void> {
    await this.#ifEnabled(() => liveActivities.endAllActivities());
    runInAction(() => this.ids.clear());
  }

  async #ifEnabled(run: () => Promise<void>): Promise<void> {
    if ((await liveActivities.areActivitiesEnabled()).areEnabled) await run();
  }

  #logEach(event: "activityUpdate" | "schemeData", label: string): void {
    const handle = liveActivities.addListener(event, (data) => logDebug(label, data));
    this.own(() => void handle.then(({ remove }) => remove()));
  }
}
