import * as v from "valibot";
import { mainList, optional } from "#/core/records";

// A text of a traveller, who is sent and stored with every key, null for what is absent.
const text = v.nullish(v.string(), null);

/** Somebody whom a member travels with. Dates are "yyyy-MM-dd". */
export const SavedTraveller = v.object({
  title: text,
  firstName: text,
  lastName: text,
  dateOfBirth: text,
  /** The member service's own id; absent until it has stored the traveller. */
  id: text,
  frequentFlyerAirlineCode: text,
  nationality: text,
  passportIssuingCountry: text,
  passportNumber: text,
  frequentFlyerNumber: text,
  passportExpiry: text,
});
export type SavedTraveller = v.InferOutput<typeof SavedTraveller>;

/** The member's travellers. Without `items` the list isn't known, which is something else than an empty list. */
export const SavedTravellerList = v.object({
  items: v.nullish(mainList(SavedTraveller), () => undefined),
});
export type SavedTravellerList = Partial<v.InferOutput<typeof SavedTravellerList>>;

export const TravellersResponse = v.object({ data: v.nonOptional(optional(SavedTravellerList)) });
export type TravellersResponse = v.InferOutput<typeof TravellersResponse>;
