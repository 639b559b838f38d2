import type * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { requireId } from "#/core/http/require_id";
import { logDebug } from "#/core/report/app_log";
import { CHECK_IN, callJourney, journeyReader, recordOf } from "./check_in_call";
import { DspBoardingPassEnvelope, type DspBoardingPassResponse } from "./records/boarding_passes";
import {
  BoardingPassDocumentsResponse,
  EmailBoardingPassResponse,
  SamsungWalletDocumentResponse,
} from "./records/documents";

const readPasses = journeyReader("boarding-pass", DspBoardingPassEnvelope, { method: "post" });

const askedAt = new WeakMap<DspBoardingPassResponse, number>();

/** When somebody asked for these passes, as `performance.now()` has it: a check-in that was cancelled since may still be in them. */
export const whenAsked = (passes: DspBoardingPassResponse): number =>
  askedAt.get(passes) ?? performance.now();

export async function getBoardingPasses(
  journeyId: string,
  signal?: AbortSignal,
): Promise<DspBoardingPassEnvelope> {
  const now = performance.now();
  const envelope = await readPasses(journeyId, signal);
  askedAt.set(envelope.data, now);
  return envelope;
}

/** A call for documents of these journey elements: one traveller on one flight. */
const documentsCall = <Answer>(
  journeyElementIds: readonly string[],
  record: v.GenericSchema<unknown, Answer>,
  signal: AbortSignal | undefined,
) => ({ method: "post", changes: undefined, body: { journeyElementIds }, decoder: record, signal }) as const;

/** Boarding passes as files. */
export const getBoardingPassPdf = (
  journeyId: string,
  journeyElementIds: readonly string[],
  signal?: AbortSignal,
): Promise<BoardingPassDocumentsResponse> =>
  recordOf(
    callJourney(
      "boarding-pass/pdf",
      journeyId,
      documentsCall(journeyElementIds, BoardingPassDocumentsResponse, signal),
    ),
  );

/** Asks for the link by which a wallet takes a pass. What the answer says of the airline's office isn't noted. */
const getSamsungWalletLink = (
  journeyId: string,
  journeyElementId: string,
  signal: AbortSignal | undefined,
): Promise<SamsungWalletDocumentResponse> =>
  recordOf(
    createServiceClient("checkIn").call(
      fillPath(`${CHECK_IN}/journey/{0}/boarding-pass/samsung-wallet`, requireId(journeyId)),
      documentsCall([journeyElementId], SamsungWalletDocumentResponse, signal),
    ),
  );

/** The link by which the phone's wallet takes a boarding pass. Never rejects: without a link there is no button. */
export async function fetchSamsungWalletUrlForPassenger(
  journeyId: string,
  journeyElementId: string,
  signal?: AbortSignal,
): Promise<string | undefined> {
  try {
    const { data } = await getSamsungWalletLink(journeyId, journeyElementId, signal);
    return data?.boardingPass?.find(
      ({ documentURL, journeyElementIds }) => documentURL && journeyElementIds?.includes(journeyElementId),
    )?.documentURL;
  } catch (error) {
    logDebug(
      `Failed to get Samsung Wallet URL for passenger with journeyElementId: ${journeyElementId}`,
      error,
    );
    return undefined;
  }
}

/** Where the boarding passes of a journey go. */
export interface EmailBoardingPassRequest {
  readonly email: string;
}

/** Sends boarding passes by e-mail. The call runs to its end, whatever becomes of the page. */
export const emailBoardingPass = (
  journeyId: string,
  request: EmailBoardingPassRequest,
): Promise<EmailBoardingPassResponse> =>
  recordOf(
    callJourney("boarding-pass/email", journeyId, {
      method: "post",
      changes: undefined,
      body: request,
      decoder: EmailBoardingPassResponse,
    }),
  );
