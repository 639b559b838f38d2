import * as v from "valibot";
import { lenient, optional } from "./records";

/** A record's list that does without the items that can't be read. */
export const readableItems = <Schema extends v.GenericSchema>(item: Schema) =>
  optional(
    v.pipe(
      v.array(lenient(item)),
      v.transform((items) => items.filter((read) => read !== undefined)),
    ),
  );
