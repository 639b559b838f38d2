import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { requireId } from "#/core/http/require_id";
import { CHECK_IN, callCheckIn, recordOf } from "./check_in_call";
import { heldOfficeId, officeIdHeader } from "./office_id";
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
  /** The office that the payment was booked to. */
  readonly officeId?: string | undefined;
}

/** How a payment stands. Without a status, nobody knows whether people have paid. */
const PaymentStatus = v.object({
  data: answerData(
    v.pipe(
      CheckInPaymentResult,
      v.check(({ status }) => status !== undefined),
    ),
  ),
});

export async function getCheckInPaymentStatus(
  { paymentId, officeId = heldOfficeId(), ...query }: Payment,
  signal?: AbortSignal,
): Promise<CheckInPaymentResult> {
  const address = fillPath(`${CHECK_IN}/payments/{0}/status`, requireId(paymentId));
  const call = { headers: officeIdHeader(officeId), query: { ...query }, decoder: PaymentStatus, signal };
  const isUnderWay = officeId === heldOfficeId();
  // Payments of the booking that people are working on by now mustn't go to the office of this one.
  const answer = isUnderWay ? callCheckIn(address, call) : createServiceClient("checkIn").call(address, call);
  return (await answer).body.data;
}
