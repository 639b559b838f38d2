import type { ConfirmedOrder, ConfirmedTravelDocument } from "#/booking/model/confirmed_order";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { ExtraInsuranceLine, ExtraSeatLine, ExtraServiceLine } from "#/booking/model/extra_lines";
import type { BookingTraveler } from "#/booking/model/traveler";

export interface ShownTraveler extends Partial<Omit<BookingTraveler, "passport">> {
  readonly passport?:
    | (Partial<BookingTraveler["passport"]> & {
        /** The day on which the passport of a confirmed order expires; before that, it is the `expiryDate`. */
        readonly expiry?: string | undefined;
      })
    | undefined;
}

/** What people read of their order: the one confirmed, or, as long as there is none, the one that they have made. */
export interface ShownOrder {
  readonly data?:
    | (Partial<Pick<ConfirmedOrder, "id" | "lastName" | "prices" | "contacts" | "travelDocuments">> & {
        readonly travelers?: readonly ShownTraveler[] | undefined;
        readonly services?: readonly ExtraServiceLine[] | undefined;
        readonly seats?: readonly ExtraSeatLine[] | undefined;
        readonly insurances?:
          | readonly (ExtraInsuranceLine & { readonly confirmationNumber?: string | undefined })[]
          | undefined;
      })
    | undefined;
  readonly dictionaries?: BookingDictionaries | undefined;
}

/** Whether a document is an issued ticket. Only these exact words count. */
export const isIssuedTicket = ({ documentType, status }: ConfirmedTravelDocument): boolean =>
  documentType === "eticket" && status === "ISSUED";
