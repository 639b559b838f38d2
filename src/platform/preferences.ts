import { port } from "./port";

interface Preferences {
  keys(): Promise<{ keys: string[] }>;
  get(entry: { key: string }): Promise<{ value: string | null }>;
  set(entry: { key: string; value: string }): Promise<void>;
  remove(entry: { key: string }): Promise<void>;
}

const PREFIX = "preference.";

const preferences = port<Preferences>("Preferences", () => ({
  keys: async () => ({
    keys: Object.keys(localStorage)
      .filter((name) => name.startsWith(PREFIX))
      .map((name) => name.slice(PREFIX.length)),
  }),
  get: async ({ key }) => ({ value: localStorage.getItem(PREFIX + key) }),
  set: async ({ key, value }) => localStorage.setItem(PREFIX + key, value),
  remove: async ({ key }) => localStorage.removeItem(PREFIX + key),
}));

/** All texts that the phone keeps for the app, by key. */
export async function readPreferences(): Promise<Map<string, string>> {
  const { keys } = await preferences.keys();
  const values = await Promise.all(keys.map((key) => preferences.get({ key })));
  return new Map(keys.map((key, place) => [key, values[place]?.value ?? ""]));
}

/** Keeps a text, or forgets it when it is `undefined`. Calls reach the phone in their order; a full one rejects. */
export function writePreference(key: string, value: string | undefined): Promise<void> {
  return value === undefined ? preferences.remove({ key }) : preferences.set({ key, value });
}
