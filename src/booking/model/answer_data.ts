import * as v from "valibot";
import { optional, wholeList } from "#/core/records";

/** The record that an answer is about. One without it is none. */
export const answerData = <Data extends v.GenericSchema>(data: Data) => v.nonNullish(optional(data));

/**
 * A list of texts that has to be whole, such as the ids of those that something is for: without one of them, it would say
 * something else.
 */
export const wholeTexts = wholeList(v.string());
