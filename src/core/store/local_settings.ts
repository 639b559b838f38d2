import { readPreferences, writePreference } from "#/platform/preferences";

/** All settings by their keys. Each text begins with its kind: "text:en-GB", "flag:true", 'list:["one","two"]'. */
let settings: Map<string, string> | undefined;

/** Brings all settings into memory, once at the start. Until then nothing can be read or written. */
export async function loadLocalSettings(): Promise<void> {
  settings = await readPreferences();
}

export function hasLocalKey(key: string): boolean {
  return settings?.has(key) ?? false;
}

/** Whether there is a key that begins so. */
export function hasLocalKeys(prefix: string): boolean {
  return keysOf(prefix).length > 0;
}

const keysOf = (prefix: string): string[] =>
  [...(settings?.keys() ?? [])].filter((key) => key.startsWith(prefix));

export function readLocalString(key: string): string | undefined {
  return read("text:", key);
}

export function readLocalFlag(key: string): boolean | undefined {
  const flag = read("flag:", key);
  if (flag === "true") return true;
  return flag === "false" ? false : undefined;
}

export function readLocalStringList(key: string): string[] | undefined {
  try {
    return JSON.parse(read("list:", key) ?? "") as string[];
  } catch {
    return undefined;
  }
}

/**
 * Stores a text. It can be read at once, and the answer says whether the phone has stored it. A text that the phone could not
 * store, which is reported, holds until the app ends.
 */
export function writeLocalString(key: string, text: string): Promise<boolean> {
  return write(key, `text:${text}`);
}

export function writeLocalBool(key: string, flag: boolean): Promise<boolean> {
  return write(key, `flag:${flag}`);
}

export function writeLocalStringList(key: string, texts: readonly string[]): Promise<boolean> {
  return write(key, `list:${JSON.stringify(texts)}`);
}

export function removeLocalKey(key: string): Promise<boolean> {
  return write(key, undefined);
}

/** Removes all whose keys begin alike. */
export async function removeLocalKeys(prefix: string): Promise<void> {
  await Promise.all(keysOf(prefix).map(removeLocalKey));
}

function read(kind: string, key: string): string | undefined {
  const stored = settings?.get(key);
  return stored?.startsWith(kind) ? stored.slice(kind.length) : undefined;
}

async function write(key: string, stored: string | undefined): Promise<boolean> {
  if (!settings) throw new Error(`"${key}" was written before the settings were loaded`);
  if (stored === undefined) settings.delete(key);
  else settings.set(key, stored);
  try {
    await writePreference(key, stored);
    return true;
  } catch (error) {
    reportError(error);
    return false;
  }
}
