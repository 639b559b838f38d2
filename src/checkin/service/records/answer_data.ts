import * as v from "valibot";
import { optional } from "#/core/records";

/** What an answer is about. One without it says nothing. */
export const answerData = <Schema extends v.GenericSchema>(record: Schema) => v.nonOptional(optional(record));
