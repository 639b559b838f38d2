import * as v from "valibot";

/**
 * Fields of records. One that is missing or null reads as absent; one of a wrong type makes the whole record
 * unreadable. `writeRecord` turns a record back into JSON by the same table.
 *
 *     export const Fee = v.object({ value: optionalInteger, nature: optionalText });
 *     export type Fee = v.InferOutput<typeof Fee>;
 */
export const optional = <Schema extends v.GenericSchema>(schema: Schema) =>
  v.optional(v.nullish(noList(schema), () => undefined));

/** To the schema library a list is an object, too. Where a record or a map is expected, it is a mistake. */
function noList<Schema extends v.GenericSchema>(schema: Schema): Schema {
  if (schema.type !== "object" && schema.type !== "record") return schema;
  const run: Schema["~run"] = (dataset, config) =>
    schema["~run"](Array.isArray(dataset.value) ? { ...dataset, value: null } : dataset, config);
  return { ...schema, "~run": run };
}

/** A record of which at least one field has to be there, whatever it holds: {} and {"message": "Later"} say nothing. */
export function saying<Schema extends v.GenericSchema>(schema: Schema): Schema {
  if (!("entries" in schema)) return schema;
  const fields = Object.keys(schema.entries as object);
  const isSilent = (value: unknown) => isObject(value) && !fields.some((field) => field in value);
  const run: Schema["~run"] = (dataset, config) =>
    schema["~run"](isSilent(dataset.value) ? { ...dataset, value: null } : dataset, config);
  return { ...schema, "~run": run };
}

/** Any object of JSON. */
export const JsonObject = noList(v.record(v.string(), v.unknown()));
export type JsonObject = Readonly<v.InferOutput<typeof JsonObject>>;

export const isObject = (value: unknown): value is JsonObject =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/**
 * Takes what passes a test at once. Only the rest goes the schema's own way, which says what is wrong with it. Long answers have
 * thousands of such fields.
 */
function quick<Schema extends v.GenericSchema>(schema: Schema, test: (value: unknown) => boolean): Schema {
  const run: Schema["~run"] = (dataset, config) =>
    test(dataset.value) ? { typed: true, value: dataset.value } : schema["~run"](dataset, config);
  return { ...schema, "~run": run };
}

const isText = (value: unknown) => typeof value === "string";

export const optionalText = quick(optional(v.string()), isText);
export const optionalNumber = optional(v.number());
export const optionalInteger = quick(optional(v.pipe(v.number(), v.integer())), Number.isInteger);
export const optionalFlag = optional(v.boolean());
export const optionalTexts = quick(
  optional(readableItems(v.string())),
  (value) => Array.isArray(value) && value.every(isText),
);

/** A list does without the items that can't be read. Where its sum counts, or that it is complete, it is a `wholeList`. */
export const optionalList = <Schema extends v.GenericSchema>(item: Schema) =>
  optional(readableItems(noList(item)));

/** Records or values by key. */
export const optionalMap = <Schema extends v.GenericSchema>(entry: Schema) =>
  optional(v.record(v.string(), noList(entry)));

/** A list that is there even when the answer has none. */
export const listOrEmpty = <Schema extends v.GenericSchema>(item: Schema) =>
  v.nullish(readableItems(noList(item)), () => []);

/**
 * The list that an answer is about. With items of which none can be read, it is unreadable itself: people would be told that there
 * is nothing.
 */
export const mainList = <Schema extends v.GenericSchema>(item: Schema) =>
  v.pipe(
    readableItems(saying(noList(item))),
    v.check((list) => list.length > 0 || !lacksItems(list)),
  );

/**
 * The same, for services that leave out a list without items: there are none. Whoever knows of some asks `isLeftOut` before they take them
 * for gone.
 */
export function mainListOrEmpty<Schema extends v.GenericSchema>(item: Schema) {
  const list = v.nullish(mainList(item), () => new LeftOutList<never>());
  const run: (typeof list)["~run"] = (dataset, config) => {
    const isAbsentHere = isAbsent(dataset.value) || dataset.value instanceof LeftOutList;
    const read = list["~run"](dataset, config);
    return isAbsentHere && read.typed ? { ...read, value: new LeftOutList() } : read;
  };
  return { ...list, "~run": run };
}

class LeftOutList<Item> extends Array<Item> {}

/** Whether an empty list stands for one that the answer didn't have: it is silent about the items, and those that are known stay. */
export const isLeftOut = (list: readonly unknown[]): boolean => list instanceof LeftOutList && !list.length;

/** The list of an answer. Where that has left it out, the items are those that are known. */
export const listOrKnown = <Item>(list: readonly Item[], known: readonly Item[] = []): readonly Item[] =>
  isLeftOut(list) ? known : list;

/** A list of which one wrong item makes the whole record unreadable: what people pay, or have to answer. */
export const wholeList = <Schema extends v.GenericSchema>(item: Schema) => optional(v.array(noList(item)));

/** A `wholeList` that is there even when the answer has none. */
export const wholeListOrEmpty = <Schema extends v.GenericSchema>(item: Schema) =>
  v.nullish(v.array(noList(item)), () => []);

/** A list without the items that couldn't be read. What `filter`, `map` and `slice` make of it is one, too. */
class ShortenedList<Item> extends Array<Item> {}

/**
 * Whether a list came with items that couldn't be read. What is missing there may exist all the same. Ask before you copy it by
 * `[...list]` or `toSorted`: those copies count as whole.
 */
export const lacksItems = (list: readonly unknown[] | undefined): boolean => list instanceof ShortenedList;

/** A listener that hears why an item is left out. */
export const unreadableItems: { onFound?: (reason: v.BaseIssue<unknown>) => void } = {};

/** An array that leaves out what can't be read. As long as all is well, it is read as fast as any other. */
export function readableItems<Schema extends v.GenericSchema>(
  item: Schema,
): v.ArraySchema<Schema, undefined> {
  const array = v.array(item);
  const run: (typeof array)["~run"] = (dataset, config) => {
    const { value } = dataset;
    const whole = array["~run"](dataset, config);
    if (!whole.issues || !Array.isArray(value)) return whole;
    const readable = value.flatMap((entry) => {
      const read = item["~run"]({ value: entry }, config);
      if (!read.issues) return [read.value as v.InferOutput<Schema>];
      unreadableItems.onFound?.(read.issues[0]);
      return [];
    });
    return { typed: true, value: ShortenedList.from(readable) };
  };
  return { ...array, "~run": run };
}

/** A field whose value counts as absent when it has a wrong type. */
export const lenient = <Schema extends v.GenericSchema>(schema: Schema) =>
  v.fallback(optional(schema), () => undefined);

export const isAbsent = (value: unknown): value is undefined | null => value === undefined || value === null;

/**
 * A record as people have it: what an answer leaves out stays as it is known. It hasn't gone before the answer says so, by an empty
 * text or list.
 */
export function withKnown<Entry extends object>(answer: Entry, known: Partial<Entry> = {}): Entry {
  const kept = Object.entries(known).flatMap(([name, before]) => {
    const value: unknown = answer[name as keyof Entry];
    if (isObject(value) && isObject(before)) return [[name, withKnown<JsonObject>(value, before)]];
    return isAbsent(value) && !isAbsent(before) ? [[name, before]] : [];
  });
  return { ...answer, ...Object.fromEntries(kept) };
}

/**
 * A record as it goes back in place of the `known` one: without what is absent, or as empty as it was before. Nobody has emptied that.
 * The member may never have had it, or an answer has left it out.
 */
export function withoutUnsaid(record: object, known: object = {}): object {
  const before = known as JsonObject;
  const said = Object.entries(record).flatMap(([name, value]) => {
    if (isAbsent(value) || (value === "" && !before[name])) return [];
    if (!isObject(value)) return [[name, value]];
    const part = withoutUnsaid(value, isObject(before[name]) ? before[name] : {});
    return Object.keys(part).length ? [[name, part]] : [];
  });
  return Object.fromEntries(said);
}

const WRITING = Symbol("writing");

interface Writing {
  /** Whether a record writes its absent fields as null instead of leaving them out; "plain": unless they hold records. */
  readonly allKeys?: boolean | "plain";
  /** The key of a field when it is written, or null when it isn't. */
  readonly key?: string | null;
  /** Whether a field is left out when it is absent, whatever its record says. */
  readonly onlyWhenPresent?: true;
}

type Marked = v.GenericSchema & { readonly [WRITING]?: Writing };

const mark = <Schema extends v.GenericSchema>(schema: Schema, writing: Writing): Schema => ({
  ...schema,
  [WRITING]: writing,
});

/** A record that is written with all its keys. */
export const allKeys = <Schema extends v.GenericSchema>(record: Schema): Schema =>
  mark(record, { allKeys: true });

/** A record that is written with all its keys, except absent ones of records, of maps and of lists of records. */
export const plainKeys = <Schema extends v.GenericSchema>(record: Schema): Schema =>
  mark(record, { allKeys: "plain" });

/** A field that is written under another key than it is read from. */
export const writtenAs = <Schema extends v.GenericSchema>(key: string, field: Schema): Schema =>
  mark(field, { key });

/** A field that is left out when absent, also of a record that is written with all its keys. */
export const onlyWhenPresent = <Schema extends v.GenericSchema>(field: Schema): Schema =>
  mark(field, { onlyWhenPresent: true });

/** A field that is only read. */
export const unwritten = <Schema extends v.GenericSchema>(field: Schema): Schema =>
  mark(field, { key: null });

/** The JSON form of a record, its keys in the order of its table. */
export function writeRecord<Schema extends v.GenericSchema>(
  schema: Schema,
  value: v.InferOutput<Schema>,
): unknown {
  return write(schema, value);
}

interface Shape {
  readonly type: string;
  readonly wrapped?: Marked;
  readonly item?: Marked;
  readonly value?: Marked;
  readonly entries?: Readonly<Record<string, Marked>>;
}

function write(schema: Marked, value: unknown): unknown {
  if (isAbsent(value)) return null;
  const { type, wrapped, item, value: entry, entries } = schema as unknown as Shape;
  if (wrapped) return write(wrapped, value);
  if (type === "array" && item) return (value as unknown[]).map((element) => write(item, element));
  if (type === "record" && entry) {
    return Object.fromEntries(Object.entries(value).map(([key, content]) => [key, write(entry, content)]));
  }
  return entries ? writeEntries(schema, entries, value as Record<string, unknown>) : value;
}

function writeEntries(
  schema: Marked,
  entries: Readonly<Record<string, Marked>>,
  record: Readonly<Record<string, unknown>>,
): object {
  const written: Record<string, unknown> = {};
  for (const [name, field] of Object.entries(entries)) {
    const { key = name } = field[WRITING] ?? {};
    if (key !== null && (!isAbsent(record[name]) || writesAbsent(schema, field)))
      written[key] = write(field, record[name]);
  }
  return written;
}

function writesAbsent(record: Marked, field: Marked): boolean {
  if (field[WRITING]?.onlyWhenPresent) return false;
  const allKeys = record[WRITING]?.allKeys ?? false;
  return allKeys === "plain" ? !holdsRecords(field) : allKeys;
}

function holdsRecords(schema: Marked): boolean {
  const { type, wrapped, item } = schema as unknown as Shape;
  const inner = wrapped ?? item;
  return inner ? holdsRecords(inner) : type === "object" || type === "record";
}
