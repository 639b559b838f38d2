import type { Slot } from "./browsers";

export type SwitchValue = boolean | number | string;

export interface Switch {
  readonly label: string;
  readonly initial: SwitchValue;
  /** What a text can be. */
  readonly choices?: readonly string[];
}

type Choice<S extends Switch> = S["choices"] extends readonly (infer Text)[]
  ? Text
  : S["initial"] extends boolean
    ? boolean
    : S["initial"] extends number
      ? number
      : string;

type Values<T extends Record<string, Switch>> = { -readonly [Name in keyof T]: Choice<T[Name]> };

/** Switches that stand together at the desk, and the place of their values in a browser's memory. */
export interface SwitchGroup<T extends object = object> extends Slot<T> {
  readonly title: string;
  readonly switches: Readonly<Record<string, Switch>>;
}

/**
 * Declares switches. Exported from a file that ends in `_switches.ts`, they appear at the desk by themselves;
 * a service reads them with `call.memory`.
 */
export const switches = <const T extends Record<string, Switch>>(
  title: string,
  table: T,
): SwitchGroup<Values<T>> => ({
  title,
  switches: table,
  initial: () =>
    Object.fromEntries(Object.entries(table).map(([name, { initial }]) => [name, initial])) as Values<T>,
});
