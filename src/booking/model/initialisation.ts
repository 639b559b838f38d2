import * as v from "valibot";
import { allKeys, optional, optionalFlag, optionalText } from "#/core/records";
import type { BookingEntryRequest } from "./entry_request";

/** The engine's answer to a promotion code. */
const PromotionCodeResult = allKeys(
  v.object({ applicable: optionalFlag, shouldDisplayMessage: optionalFlag, corporateCode: optionalText }),
);

export const InitialisationData = v.object({ promotionCode: optional(PromotionCodeResult) });
export type InitialisationData = v.InferOutput<typeof InitialisationData>;

/** The request that opens a booking session, or has one go on under a new token. */
export interface InitialisationRequest {
  readonly commercialFareFamilies?: readonly string[] | undefined;
  readonly itineraries?: readonly object[] | undefined;
  readonly keepSession?: boolean | undefined;
  readonly flowCode?: string | undefined;
  readonly travelers?: readonly object[] | undefined;
  readonly promotionCode?: string | undefined;
  readonly corporateCodes?: readonly string[] | undefined;
}

export function buildInitialisationRequest({ search, flowInfo }: BookingEntryRequest): InitialisationRequest {
  return {
    commercialFareFamilies: search.commercialFareFamilies,
    itineraries: search.itineraries?.map((itinerary) => ({ ...itinerary, isRequestedBound: false })),
    flowCode: flowInfo?.flowCode,
    travelers: search.travelers,
    promotionCode: search.promotionCode || undefined,
    corporateCodes: search.corporateCode === undefined ? undefined : [search.corporateCode],
  };
}
