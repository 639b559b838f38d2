import type { ConfirmedTravelDocument } from "#/booking/model/confirmed_order";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { PricedLine, PricedService } from "#/booking/model/extras_cost";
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
        /** Of a confirmed order; before that, it is the `expiryDate`. */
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

export interface ShownService extends PricedService {
  readonly id?: Text;
  readonly travelerId?: Text;
  readonly flightIds?: readonly string[] | undefined;
  readonly price?: { readonly total?: number | undefined; readonly currencyCode?: Text } | undefined;
  readonly packDetails?: { readonly subServiceIds?: readonly string[] | undefined } | undefined;
  readonly descriptions?: readonly { readonly type?: Text; readonly content?: Text }[] | undefined;
}

interface ShownSeat extends PricedLine {
  readonly flightId?: Text;
  readonly seatSelections?: readonly { readonly seatNumber?: Text; readonly travelerId?: Text }[] | undefined;
}

interface ShownInsurance extends PricedLine {
  readonly productCode?: Text;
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
        readonly services?: readonly ShownService[] | undefined;
        readonly seats?: readonly ShownSeat[] | undefined;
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

/** Only these exact words count. */
export const isIssuedTicket = ({ documentType, status }: ConfirmedTravelDocument): boolean =>
  documentType === "eticket" && status === "ISSUED";
