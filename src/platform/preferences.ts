import { port } from "./port";

interface Preferences {
  readAll(): Promise<{ entries: Readonly<Record<string, string>> }>;
  /** Keeps a text, and answers once the phone has it for good. */
  set(entry: { key: string; value: string }): Promise<void>;
  remove(entry: { key: string }): Promise<void>;
}

const PREFIX = "preference.";

const preferences = port<Preferences>("Preferences", () => ({
  readAll: async () => ({
    entries: Object.fromEntries(
      Object.entries(localStorage)
        .filter(([name]) => name.startsWith(PREFIX))
        .map(([name, value]) => [name.slice(PREFIX.length), value]),
    ),
  }),
  set: async ({ key, value }) => localStorage.setItem(PREFIX + key, value),
  remove: async ({ key }) => localStorage.removeItem(PREFIX + key),
}));

/** All texts that the phone keeps for the app, by key. */
export const readPreferences = async (): Promise<Map<string, string>> =>
  new Map(Object.entries((await preferences.readAll()).entries));

/** Keeps a text, or forgets it when it is `undefined`. Calls reach the phone in their order; a full one rejects. */
export function writePreference(key: string, value: string | undefined): Promise<void> {
  return value === undefined ? preferences.remove({ key }) : preferences.set({ key, value });
}
