import type { ConfirmedTravelDocument } from "#/booking/model/confirmed_order";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { ExtraInsuranceLine, ExtraSeatLine, ExtraServiceLine } from "#/booking/model/extra_lines";
import type { BookingOrder } from "#/booking/model/order";

type Text = string | undefined;

export interface ShownTraveler {
  readonly id?: Text;
  readonly accompanyingTravelerId?: Text;
  readonly name?:
    | {
        readonly firstName?: Text;
        readonly middleName?: Text;
        readonly lastName?: Text;
        readonly title?: Text;
      }
    | undefined;
  readonly passengerTypeCode?: Text;
  readonly passport?:
    | {
        readonly documentNumber?: Text;
        /** The day on which the passport of a confirmed order expires; before that, it is the `expiryDate`. */
        readonly expiry?: Text;
        readonly expiryDate?: Text;
        readonly issuanceCountryCode?: Text;
        readonly nationalityCode?: Text;
      }
    | undefined;
  readonly frequentFlyerCard?: { readonly companyCode?: Text; readonly cardNumber?: Text } | undefined;
  readonly gender?: Text;
  readonly dateOfBirth?: Text;
}

interface ShownInsurance extends ExtraInsuranceLine {
  readonly confirmationNumber?: Text;
}

interface ShownPhone {
  readonly countryPhoneExtension?: Text;
  readonly number?: Text;
  readonly addresseeName?: Text;
}

/** What people read of their order: the one confirmed, or, as long as there is none, the one that they have made. */
export interface ShownOrder {
  readonly data?:
    | (Pick<BookingOrder, "prices"> & {
        readonly id?: Text;
        readonly lastName?: Text;
        readonly travelers?: readonly ShownTraveler[] | undefined;
        readonly services?: readonly ExtraServiceLine[] | undefined;
        readonly seats?: readonly ExtraSeatLine[] | undefined;
        readonly insurances?: readonly ShownInsurance[] | undefined;
        readonly contacts?:
          | {
              readonly mainContact?:
                | {
                    readonly phone?: ShownPhone | undefined;
                    readonly email?: { readonly address?: Text } | undefined;
                  }
                | undefined;
              readonly emergencyContact?: ShownPhone | undefined;
            }
          | undefined;
        readonly travelDocuments?: readonly ConfirmedTravelDocument[];
      })
    | undefined;
  readonly dictionaries?: BookingDictionaries | undefined;
}

/** Whether a document is an issued ticket. Only these exact words count. */
export const isIssuedTicket = ({ documentType, status }: ConfirmedTravelDocument): boolean =>
  documentType === "eticket" && status === "ISSUED";
