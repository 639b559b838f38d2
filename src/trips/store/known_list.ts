import * as v from "valibot";
import { lacksItems, optionalList, saying } from "#/core/records";

/** A list whose end people take for a fact: "no flights", "no trips". One of which nothing can be read isn't empty, but unreadable. */
export const knownList = <Schema extends v.GenericSchema>(item: Schema) =>
  v.pipe(
    optionalList(saying(item)),
    v.check((list) => list?.length !== 0 || !lacksItems(list)),
  );
