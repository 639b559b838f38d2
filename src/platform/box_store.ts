import { inDatabase } from "./box_store_database";

/**
 * A named box of texts, large ones as files. Some of their keys are people's names, so the phone keeps only what `names` makes of
 * them. All boxes share one object store: a new one for each would need a new version of the database, which
 * other tabs block.
 */
export class Box {
  readonly #box: string;
  readonly #names: CryptoKey;

  constructor(box: string, names: CryptoKey) {
    this.#box = box;
    this.#names = names;
  }

  async read(key: string): Promise<string | Blob | undefined> {
    const place = await this.#placeOf(key);
    return inDatabase("boxes", "readonly", (boxes) => boxes.get(place));
  }

  async has(key: string): Promise<boolean> {
    const place = await this.#placeOf(key);
    return (await inDatabase("boxes", "readonly", (boxes) => boxes.count(place))) > 0;
  }

  /** The contents of all keys, in no particular order. */
  readAll(): Promise<(string | Blob)[]> {
    return inDatabase("boxes", "readonly", (boxes) => boxes.getAll(this.#allPlaces()));
  }

  async write(key: string, content: string | Blob): Promise<void> {
    const place = await this.#placeOf(key);
    await inDatabase("boxes", "readwrite", (boxes) => boxes.put(content, place));
  }

  async delete(key: string): Promise<void> {
    const place = await this.#placeOf(key);
    await inDatabase("boxes", "readwrite", (boxes) => boxes.delete(place));
  }

  async #placeOf(key: string): Promise<IDBValidKey> {
    return [this.#box, await crypto.subtle.sign("HMAC", this.#names, new TextEncoder().encode(key))];
  }

  /** All places of the box. Lists sort behind everything else that a place can end in. */
  #allPlaces(): IDBKeyRange {
    return IDBKeyRange.bound([this.#box], [this.#box, []]);
  }
}

const placesIn = (prefix: string): IDBKeyRange => IDBKeyRange.bound([prefix], [`${prefix}\uFFFF`]);

/** Deletes all boxes whose names begin alike. */
export async function deleteBoxes(prefix: string): Promise<void> {
  await inDatabase("boxes", "readwrite", (boxes) => boxes.delete(placesIn(prefix)));
}

/** Whether there is anything in boxes whose names begin alike. */
export const hasBoxes = async (prefix: string): Promise<boolean> =>
  (await inDatabase("boxes", "readonly", (boxes) => boxes.count(placesIn(prefix)))) > 0;
