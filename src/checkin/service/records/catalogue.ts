import * as v from "valibot";
import { listOrEmpty, optional, optionalFlag, optionalText, wholeListOrEmpty } from "#/core/records";
import { texts } from "./journeys";
import { CheckInPrice } from "./unpaid_items";

/** What a service costs each of these travellers on each of these flights. */
export const CheckInCatalogueUnitPrice = v.object({
  travelerIds: texts,
  flightIds: texts,
  price: optional(CheckInPrice),
});

/** A service that people can still buy while they check in. */
export const CheckInCatalogueItem = v.object({
  id: optionalText,
  /** The code of the service, such as "LOUG". */
  type: optionalText,
  unitPrices: wholeListOrEmpty(CheckInCatalogueUnitPrice),
  travelerIds: texts,
  flightIds: texts,
  /** Whether the service can be neither bought nor changed. */
  isBlocked: optionalFlag,
  pointRedemptionEnabled: optionalFlag,
});
export type CheckInCatalogueItem = v.InferOutput<typeof CheckInCatalogueItem>;

export const CheckInCatalogueResponse = v.object({ data: listOrEmpty(CheckInCatalogueItem) });
export type CheckInCatalogueResponse = v.InferOutput<typeof CheckInCatalogueResponse>;
