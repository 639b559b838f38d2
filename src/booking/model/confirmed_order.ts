import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalInteger,
  optionalNumber,
  optionalText,
  wholeListOrEmpty,
} from "#/core/records";
import { answerData } from "./answer_data";
import {
  ConfirmedInsurance,
  ConfirmedSeat,
  ConfirmedService,
  ConfirmedTraveler,
} from "./confirmed_order_lines";
import { BookingDictionaries } from "./dictionaries";
import { BookingOrder } from "./order";

const texts = wholeListOrEmpty(v.string());

const Email = allKeys(v.object({ contactId: optionalText, address: optionalText }));
const phone = { contactId: optionalText, countryPhoneExtension: optionalText, number: optionalText };
const Amount = allKeys(v.object({ value: optionalInteger, currencyCode: optionalText }));

const ConfirmedOrderContacts = allKeys(
  v.object({
    mainContact: optional(
      allKeys(v.object({ email: optional(Email), phone: optional(allKeys(v.object(phone))) })),
    ),
    alternateContact: optional(allKeys(v.object({ email: optional(Email) }))),
    emergencyContact: optional(
      allKeys(v.object({ ...phone, addresseeName: optionalText, email: optional(Email) })),
    ),
  }),
);

/** A ticket, or another document that was issued for some travellers. */
const ConfirmedTravelDocument = allKeys(
  v.object({
    id: optionalText,
    documentType: optionalText,
    status: optionalText,
    flightIds: texts,
    travelerIds: texts,
  }),
);
export type ConfirmedTravelDocument = v.InferOutput<typeof ConfirmedTravelDocument>;

/** The conversion of a payment into the currency in which people have paid. */
const CurrencyConversionProposal = allKeys(
  v.object({
    paymentCurrencyConversionProposalId: optionalText,
    conversionDetails: optional(
      allKeys(
        v.object({
          convertedAmount: optional(Amount),
          conversionRate: optionalNumber,
          originalAmount: optional(Amount),
        }),
      ),
    ),
    marginPercentage: optionalNumber,
  }),
);

/** The way in which people have paid. The app reads the currency alone: card numbers and names aren't its business. */
const ConfirmedPaymentRecord = allKeys(
  v.object({
    id: optionalText,
    flightIds: texts,
    travelerIds: texts,
    serviceItemIds: texts,
    paymentTransactions: wholeListOrEmpty(
      allKeys(
        v.object({
          amount: optional(Amount),
          selectedCurrencyConversionProposal: optional(CurrencyConversionProposal),
        }),
      ),
    ),
  }),
);

/** An order as the engine holds it once it has been paid. */
export const ConfirmedOrder = allKeys(
  v.object({
    contacts: optional(ConfirmedOrderContacts),
    id: optionalText,
    insurances: wholeListOrEmpty(ConfirmedInsurance),
    lastName: optionalText,
    prices: BookingOrder.entries.prices,
    seats: wholeListOrEmpty(ConfirmedSeat),
    services: wholeListOrEmpty(ConfirmedService),
    travelers: wholeListOrEmpty(ConfirmedTraveler),
    travelDocuments: wholeListOrEmpty(ConfirmedTravelDocument),
    paymentRecords: wholeListOrEmpty(ConfirmedPaymentRecord),
  }),
);
export type ConfirmedOrder = v.InferOutput<typeof ConfirmedOrder>;

export const OrderConfirmationResponse = v.object({
  data: answerData(ConfirmedOrder),
  dictionaries: optional(BookingDictionaries),
});
export type OrderConfirmationResponse = v.InferOutput<typeof OrderConfirmationResponse>;

/** All that the engine wants to know before it issues the tickets. */
export interface OrderConfirmationRequest {
  readonly channel: string;
  readonly sessionId: string;
  readonly mcpCurrency: string;
  readonly "3dsAuthenticationPerformed": boolean;
  readonly quoteId: string;
  readonly cardBin: string;
  readonly userIpAddress: string;
  readonly tokenizedCardNumber: string;
  readonly promoCode: string;
  readonly userLanguage: string | null;
}
