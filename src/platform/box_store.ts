import { inDatabase } from "./box_store_database";
import { port } from "./port";

/** Where a text lies: in a box, under a name that tells nobody anything. */
interface Place {
  box: string;
  name: string;
}

/**
 * Where boxes stand. The phone keeps them in files, as it does settings: its web view refuses a database any more room with less than
 * 1 GB free, and may delete it then.
 */
interface Boxes {
  read(place: Place): Promise<{ content?: string }>;
  has(place: Place): Promise<{ isThere: boolean }>;
  readAll(options: { box: string }): Promise<{ contents: readonly string[] }>;
  /** Keeps a text, and answers once it is there for good. */
  write(entry: Place & { content: string }): Promise<void>;
  remove(place: Place): Promise<void>;
  /** Removes all boxes whose names begin alike. Those of one folder, such as "member/", go in one step. */
  removeBoxes(options: { prefix: string }): Promise<void>;
  hasBoxes(options: { prefix: string }): Promise<{ areThere: boolean }>;
}

const placesIn = (prefix: string): IDBKeyRange => IDBKeyRange.bound([prefix], [`${prefix}\uFFFF`]);

/** All boxes share one object store: a new one for each would need a new version of the database, which other tabs block. */
const boxes = port<Boxes>("Boxes", () => ({
  read: async ({ box, name }) => ({
    content: await inDatabase("boxes", "readonly", (all) => all.get([box, name])),
  }),
  has: async ({ box, name }) => ({
    isThere: (await inDatabase("boxes", "readonly", (all) => all.count([box, name]))) > 0,
  }),
  // Lists sort behind everything else that a place can end in.
  readAll: async ({ box }) => ({
    contents: await inDatabase("boxes", "readonly", (all) => all.getAll(IDBKeyRange.bound([box], [box, []]))),
  }),
  write: async ({ box, name, content }) =>
    void (await inDatabase("boxes", "readwrite", (all) => all.put(content, [box, name]))),
  remove: ({ box, name }) => inDatabase("boxes", "readwrite", (all) => all.delete([box, name])),
  removeBoxes: ({ prefix }) => inDatabase("boxes", "readwrite", (all) => all.delete(placesIn(prefix))),
  hasBoxes: async ({ prefix }) => ({
    areThere: (await inDatabase("boxes", "readonly", (all) => all.count(placesIn(prefix)))) > 0,
  }),
}));

/** A named box of texts. Some of their keys are people's names, so the phone keeps only what `names` makes of them. */
export class Box {
  readonly #box: string;
  readonly #names: CryptoKey;

  constructor(box: string, names: CryptoKey) {
    this.#box = box;
    this.#names = names;
  }

  async read(key: string): Promise<string | undefined> {
    return (await boxes.read(await this.#placeOf(key))).content;
  }

  async has(key: string): Promise<boolean> {
    return (await boxes.has(await this.#placeOf(key))).isThere;
  }

  /** The contents of all keys, in no particular order. */
  async readAll(): Promise<readonly string[]> {
    return (await boxes.readAll({ box: this.#box })).contents;
  }

  async write(key: string, content: string): Promise<void> {
    await boxes.write({ ...(await this.#placeOf(key)), content });
  }

  async delete(key: string): Promise<void> {
    await boxes.remove(await this.#placeOf(key));
  }

  async #placeOf(key: string): Promise<Place> {
    const name = await crypto.subtle.sign("HMAC", this.#names, new TextEncoder().encode(key));
    const digits = Array.from(new Uint8Array(name), (byte) => byte.toString(16).padStart(2, "0"));
    return { box: this.#box, name: digits.join("") };
  }
}

/** Deletes all boxes whose names begin alike. */
export const deleteBoxes = (prefix: string): Promise<void> => boxes.removeBoxes({ prefix });

/** Whether there is anything in boxes whose names begin alike. */
export const hasBoxes = async (prefix: string): Promise<boolean> =>
  (await boxes.hasBoxes({ prefix })).areThere;
