import * as v from "valibot";
import { optional, wholeList } from "#/core/records";

/** What an answer is about. One without it is none. */
export const answerData = <Data extends v.GenericSchema>(data: Data) => v.nonNullish(optional(data));

/** Such as the ids of those that something is for: without one of them, it would say something else. */
export const wholeTexts = wholeList(v.string());
