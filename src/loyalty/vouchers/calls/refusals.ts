import type * as v from "valibot";
import { type AnswerBody, AnswerFailure } from "#/core/http/answer_reading";
import { decode, isEmptyAnswer, parseRecord } from "#/core/http/decoding";
import { isObject } from "#/core/records";
import {
  EarlierOutcome,
  type MyVoucherV1Item,
  VoucherRedeemV1Result,
} from "#/loyalty/vouchers/records/earlier_vouchers";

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

/** An order was taken when the answer has it, counts no error, or is empty. A list or a mere message says nothing of an order. */
export function readTakenOrder(body: AnswerBody): unknown {
  if (!isObject(body) || body instanceof Map) throw new AnswerFailure({ tag: "format" });
  const outcome = parseRecord(EarlierOutcome, body);
  throwRefusal(outcome);
  const isTaken =
    isObject(body.data) || outcome.errorCode === 0 || outcome.successMessage || isEmptyAnswer(body);
  if (!isTaken) throw new AnswerFailure({ tag: "format" });
  return body;
}

/** What was got for a voucher. */
export function readRedeemed(body: AnswerBody): MyVoucherV1Item {
  const { dataObj, ...outcome } = decode(body, VoucherRedeemV1Result);
  if (dataObj) return dataObj;
  throwRefusal(outcome);
  throw new AnswerFailure({ tag: "format" });
}
