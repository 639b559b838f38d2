import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

/** What an activity shows, by the names that the phone's half knows. */
export type LiveActivity = Readonly<Record<string, string>>;

interface LiveActivities {
  areActivitiesEnabled(): Promise<{ areEnabled: boolean }>;
  /** Begins an activity, which outlives the app. */
  createActivity(options: { data: LiveActivity }): Promise<{ id: string }>;
  updateActivity(options: { id: string; data: LiveActivity }): Promise<void>;
  endAllActivities(): Promise<void>;
  getAllActivitiesIds(): Promise<{ ids: string[] }>;
  /** Tells when an activity has changed, or has led people into the app. */
  addListener(
    event: "activityUpdate" | "schemeData",
    listener: (data: object) => void,
  ): Promise<PluginListenerHandle>;
}

/** The activities of a browser, for tests. It has none by itself, and neither has a phone until its half exists. */
export const playedActivities = { areEnabled: false, running: new Map<string, LiveActivity>() };

class BrowserActivities extends WebPlugin implements LiveActivities {
  async areActivitiesEnabled() {
    return { areEnabled: playedActivities.areEnabled };
  }

  async createActivity({ data }: { data: LiveActivity }) {
    const id = crypto.randomUUID();
    playedActivities.running.set(id, data);
    return { id };
  }

  async updateActivity({ id, data }: { id: string; data: LiveActivity }) {
    playedActivities.running.set(id, data);
  }

  async endAllActivities() {
    playedActivities.running.clear();
  }

  async getAllActivitiesIds() {
    return { ids: [...playedActivities.running.keys()] };
  }
}

export const liveActivities = port<LiveActivities>("LiveActivities", () => new BrowserActivities());
