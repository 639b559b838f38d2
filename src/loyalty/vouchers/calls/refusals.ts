import type * as v from "valibot";
import { type AnswerBody, AnswerFailure } from "#/core/http/answer_reading";
import { decode, parseRecord } from "#/core/http/decoding";
import { EarlierOutcome } from "#/loyalty/vouchers/records/earlier_vouchers";

// The voucher service can refuse with the status of a success. Its first version does so by a code of its own.

function throwRefusal({ errorCode, errorMessage }: EarlierOutcome): void {
  if (errorCode)
    throw new AnswerFailure({ tag: "error_response", code: String(errorCode), message: errorMessage });
}

/** Reads a list of the first version. */
export const unlessRefused =
  <List extends EarlierOutcome & { readonly dataObj?: readonly unknown[] | undefined }>(
    record: v.GenericSchema<unknown, List>,
  ) =>
  (body: AnswerBody): List => {
    const list = decode(body, record);
    if (!list.dataObj?.length) throwRefusal(list);
    return list;
  };

/** Whatever else an answer to an order says, it was taken. A list says nothing of an order. */
export function readTakenOrder(body: AnswerBody): unknown {
  if (body instanceof Map) throw new AnswerFailure({ tag: "format" });
  throwRefusal(parseRecord(EarlierOutcome, body));
  return body;
}
