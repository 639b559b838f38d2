type Members<Name extends string> = { readonly [N in Name]: N };

interface Lookups<Name extends string> {
  /** All values in their order. */
  readonly values: readonly Name[];
  /** The position of a value, from 0. */
  position(value: Name): number;
  /** The text form of a value, as in "ToastType.error". */
  text(value: Name): string;
  /** The value of a name; `undefined` for any other text. */
  byName(name: unknown): Name | undefined;
}

/**
 * A fixed vocabulary: `ToastType.error` is the text "error", so values can be stored and sent as they are.
 *
 *     export const ToastType = enumeration("ToastType", "error", "neutral", "success");
 *     export type ToastType = ValueOf<typeof ToastType>;
 */
export function enumeration<const Name extends string>(
  title: string,
  ...names: Name[]
): Members<Name> & Lookups<Name> {
  const lookups: Lookups<Name> = {
    values: names,
    position: (value) => names.indexOf(value),
    text: (value) => `${title}.${value}`,
    byName: (name) => names.find((value) => value === name),
  };
  const members = Object.fromEntries(names.map((name) => [name, name])) as Members<Name>;
  return Object.assign(members, lookups);
}

export type ValueOf<Enumeration> = Enumeration extends Lookups<infer Name> ? Name : never;
