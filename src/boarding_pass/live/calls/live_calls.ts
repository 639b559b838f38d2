import { trackAppError } from "#/analytics/app_tracking";
import type { BoardingPassCardData } from "#/boarding_pass/rules/pass_card_data";
import { getBoardingPasses, getBoardingPassPdf } from "#/checkin/service/boarding_pass_calls";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { retrieveJourneysAfterReset } from "#/checkin/service/journey_calls";
import type { JourneyNews } from "#/checkin/service/journey_news";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { lacksItems } from "#/core/records";

const PAGE = "/boarding_pass_details_page";
/** What the airline's reports call everything that is done with passes. */
export const PASSES = "/check_in_boarding_pass";

/** The code that says that only the web check-in can help with the journey. */
const WEB_CHECK_IN_ONLY = 1200080;

const NONE: JourneyNews = { journeys: [], isWhole: false };

/**
 * The journeys of a booking as they are now. People have their passes all the same when check-in can't help with it: then there are none.
 * Nothing when another try may help.
 */
export async function findJourneys(
  { orderId, lastName, firstName }: BoardingPassCardData,
  signal: AbortSignal | undefined,
): Promise<JourneyNews | undefined> {
  try {
    const request = { orderLocator: orderId, lastName, firstName };
    const { data, warnings } = await retrieveJourneysAfterReset(request, signal);
    if (warnings.some(({ code }) => code === WEB_CHECK_IN_ONLY))
      trackAppError(PAGE, { code: String(WEB_CHECK_IN_ONLY) });
    else if (!data.length) trackAppError(PAGE, { message: "Journey Response is empty" });
    return warnings.length ? NONE : { journeys: data, isWhole: !lacksItems(data) };
  } catch (failure) {
    if (signal?.aborted) return undefined;
    const { canRetry } = mapCheckInError(failure, PASSES, {
      defaultDescription: "check_in_boarding_pass_dsp_fetch_error",
    });
    return canRetry ? undefined : NONE;
  }
}

/** The passes of a journey as they are now, if they can be had. */
export async function fetchPasses(
  journeyId: string,
  signal: AbortSignal | undefined,
): Promise<DspBoardingPassResponse | undefined> {
  try {
    return (await getBoardingPasses(journeyId, signal)).data;
  } catch (failure) {
    if (signal?.aborted) return undefined;
    reportFailure(failure);
    const { tag = "", code = "" } = isApiErrorMap(failure) ? failure : {};
    trackAppError(PAGE, { message: tag, code });
    return undefined;
  }
}

/** Links of PDFs by journey element. */
export type Links = ReadonlyMap<string, string>;

/** The PDFs of one flight: on their way, there, or not to be had. Some may fail while the others are there. */
export type DeliveryState =
  | "loading"
  | { readonly links: Links }
  | { readonly failure: string; readonly canRetry: boolean; readonly links?: Links };

/** Asks for the PDFs of these journey elements. Nothing when the page has gone meanwhile. */
export async function fetchPdfLinks(
  journeyId: string,
  journeyElementIds: readonly string[],
  signal: AbortSignal,
): Promise<DeliveryState | undefined> {
  try {
    const documents =
      (await getBoardingPassPdf(journeyId, journeyElementIds, signal)).data.boardingPass ?? [];
    const links = new Map(
      documents.flatMap(({ documentURL, journeyElementIds: served = [] }) =>
        documentURL ? served.map((id) => [id, documentURL] as const) : [],
      ),
    );
    if (!lacksItems(documents)) return { links };
    return { links, ...describe(new Error("A document can't be read")) };
  } catch (failure) {
    return signal.aborted ? undefined : describe(failure);
  }
}

function describe(failure: unknown) {
  const { description, canRetry } = mapCheckInError(failure, PASSES, {
    withoutCode: { descKey: "check_in_boarding_pass_delivery_error_pdf_refresh" },
    defaultDescription: "check_in_boarding_pass_delivery_error_pdf",
  });
  return { failure: description, canRetry };
}
