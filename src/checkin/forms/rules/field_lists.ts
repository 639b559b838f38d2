import * as v from "valibot";
import type { RegulatorySelections } from "#/checkin/forms/records/regulatory_config";
import { isObject, type JsonObject, optionalText } from "#/core/records";
import { BookingCountry, readStaticLists } from "#/travel/lists/countries_and_airlines";

export const StateItem = v.object({ code: optionalText, name: optionalText });
export type StateItem = v.InferOutput<typeof StateItem>;

type Selections = RegulatorySelections | undefined;

/** What people choose from. One for all forms of a page: the airline's lists are long, and read only once here. */
export class FieldLists {
  readonly #lists = readStaticLists();
  readonly #read = new Map<unknown, readonly unknown[]>();

  countries(selections: Selections): readonly BookingCountry[] {
    return this.#records(this.#list(selections, "COUNTRY_LIST"), BookingCountry);
  }

  states(selections: Selections, country: unknown): readonly StateItem[] {
    return this.#records(this.#statesByCountry(selections)[String(country)], StateItem);
  }

  hasStates(selections: Selections): boolean {
    return Object.keys(this.#statesByCountry(selections)).length > 0;
  }

  codes(selections: Selections, defaultList?: string): readonly string[] {
    return this.#list(selections, defaultList).map(String);
  }

  #statesByCountry({ values, list = "STATE_CODE_LIST" }: RegulatorySelections = {}): JsonObject {
    const byCountry = isObject(values) && Object.keys(values).length ? values : this.#lists[list];
    return isObject(byCountry) ? byCountry : {};
  }

  #list(selections: Selections, defaultList = ""): readonly unknown[] {
    const { values, list = defaultList } = selections ?? {};
    const items = Array.isArray(values) && values.length ? values : this.#lists[list];
    return Array.isArray(items) ? items : [];
  }

  /** Reads the items of a list. A wrong one costs only itself. */
  #records<Item>(items: unknown, record: v.GenericSchema<unknown, Item>): readonly Item[] {
    if (!Array.isArray(items)) return [];
    const known = this.#read.get(items);
    if (known) return known as readonly Item[];
    const read = items.flatMap((item) => {
      const { success, output } = v.safeParse(record, item);
      return success ? [output] : [];
    });
    this.#read.set(items, read);
    return read;
  }
}
