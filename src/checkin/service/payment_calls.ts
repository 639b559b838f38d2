import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { requireId } from "#/core/http/require_id";
import { CHECK_IN, callCheckIn, recordOf } from "./check_in_call";
import { officeIdHeader } from "./office_id";
import { answerData } from "./records/answer_data";
import { CheckInPaymentResponse, CheckInPaymentResult } from "./records/payments";

/** Begins to pay for what people have chosen. `headers` say who pays. */
export const createCheckInPayment = (
  journeyId: string,
  headers: Readonly<Record<string, string>>,
): Promise<CheckInPaymentResponse> =>
  recordOf(
    callCheckIn(`${CHECK_IN}/payments`, {
      method: "post",
      changes: undefined,
      headers: { ...officeIdHeader(), ...headers },
      body: { journeyId },
      decoder: CheckInPaymentResponse,
    }),
  );

interface Payment {
  /** The `ppId` of the created payment. */
  readonly paymentId: string;
  readonly journeyId: string;
  readonly email: string;
}

/** Without a status, nobody knows whether people have paid. */
const PaymentStatus = v.object({
  data: answerData(
    v.pipe(
      CheckInPaymentResult,
      v.check(({ status }) => status !== undefined),
    ),
  ),
});

export async function getCheckInPaymentStatus(
  { paymentId, ...query }: Payment,
  signal?: AbortSignal,
): Promise<CheckInPaymentResult> {
  const { body } = await callCheckIn(fillPath(`${CHECK_IN}/payments/{0}/status`, requireId(paymentId)), {
    headers: officeIdHeader(),
    query: { ...query },
    decoder: PaymentStatus,
    signal,
  });
  return body.data;
}
