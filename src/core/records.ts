import * as v from "valibot";

/** A field that may be missing or null; both read as absent. */
export const optional = <Schema extends v.GenericSchema>(schema: Schema) =>
  v.optional(v.nullish(schema, () => undefined));

export const optionalText = optional(v.string());
export const optionalNumber = optional(v.number());
export const optionalFlag = optional(v.boolean());
export const optionalList = <Schema extends v.GenericSchema>(item: Schema) => optional(v.array(item));
