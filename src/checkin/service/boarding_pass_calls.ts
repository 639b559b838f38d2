import { requireId } from "#/booking/engine/require_id";
import { fillPath } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { recognised } from "#/core/http/decoding";
import { logDebug } from "#/core/report/app_log";
import { CHECK_IN, callJourney, journeyReader } from "./check_in_call";
import { DspBoardingPassEnvelope } from "./records/boarding_passes";
import { BoardingPassDocumentsResponse, SamsungWalletDocumentResponse } from "./records/documents";

export const getBoardingPasses = journeyReader("boarding-pass", DspBoardingPassEnvelope, "post");

/** Boarding passes as files, for these travellers on these flights. */
export const getBoardingPassPdf = async (
  journeyId: string,
  journeyElementIds: readonly string[],
  signal?: AbortSignal,
): Promise<BoardingPassDocumentsResponse> =>
  (
    await callJourney<BoardingPassDocumentsResponse>("boarding-pass/pdf", journeyId, {
      method: "post",
      body: { journeyElementIds },
      decoder: recognised(BoardingPassDocumentsResponse),
      signal,
    })
  ).body;

/** What it says of the airline's office isn't noted. */
async function getSamsungWalletLink(
  journeyId: string,
  journeyElementId: string,
  signal: AbortSignal | undefined,
): Promise<SamsungWalletDocumentResponse> {
  const address = fillPath(`${CHECK_IN}/journey/{0}/boarding-pass/samsung-wallet`, requireId(journeyId));
  const call = {
    method: "post",
    body: { journeyElementIds: [journeyElementId] },
    decoder: recognised(SamsungWalletDocumentResponse),
    signal,
  } as const;
  return (await createServiceClient("checkIn").call<SamsungWalletDocumentResponse>(address, call)).body;
}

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
