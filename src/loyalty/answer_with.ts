import * as v from "valibot";
import { optional, saying } from "#/core/records";

/** The services of members and vouchers wrap all that they tell in one object. */
export const answerWith = <Schema extends v.GenericSchema>(data: Schema) =>
  v.object({ data: v.nonOptional(optional(data)) });

/** An answer with a page of a list. When there are no items, the services may leave out the list, but not all of the page. */
export const answerWithPage = <Schema extends v.GenericSchema>(page: Schema) => answerWith(saying(page));
