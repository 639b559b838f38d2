const values = new Map<string, unknown>();

/** Keeps a value until the app ends. An absent value removes the key; an empty key changes nothing. */
export function memoryCachePut(key: string, value: unknown): void {
  if (value === undefined || value === null) values.delete(key);
  else if (key) values.set(key, value);
}

export function memoryCacheGet<Value>(key: string): Value | undefined {
  return values.get(key) as Value | undefined;
}

/** Forgets all values whose keys begin alike. */
export function memoryCacheRemoveAll(prefix: string): void {
  for (const key of values.keys()) if (key.startsWith(prefix)) values.delete(key);
}

/** Forgets one value, or all of them when the key is empty. */
export function memoryCacheRemove(key: string): void {
  if (key) values.delete(key);
  else values.clear();
}
