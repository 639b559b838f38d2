import * as v from "valibot";
import { optional } from "#/core/records";

/** The services of members and vouchers wrap all that they tell in one object. */
export const answerWith = <Schema extends v.GenericSchema>(data: Schema) =>
  v.object({ data: v.nonOptional(optional(data)) });
