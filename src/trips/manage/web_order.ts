import * as v from "valibot";
import {
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  optionalTexts,
  plainKeys,
  wholeList,
} from "#/core/records";
import {
  WebOrderAir,
  WebOrderAmount,
  WebOrderCurrency,
  WebOrderFareInfo,
  WebOrderLocation,
  WebOrderStatus,
  WebOrderTax,
} from "./web_order_air";

const WebOrderPointOfSale = plainKeys(
  v.object({ pointOfSaleId: optionalText, countryCode: optionalText, country: optionalText }),
);

const WebOrderTravelerName = plainKeys(
  v.object({
    firstName: optionalText,
    lastName: optionalText,
    title: optionalText,
    nameType: optionalText,
    isPreferred: optionalFlag,
  }),
);

const WebOrderTraveler = plainKeys(
  v.object({ passengerTypeCode: optionalText, id: optionalText, names: wholeList(WebOrderTravelerName) }),
);

const WebOrderContact = plainKeys(
  v.object({
    id: optionalText,
    category: optionalText,
    contactType: optionalText,
    purpose: optionalText,
    address: optionalText,
    deviceType: optionalText,
    countryPhoneExtension: optionalText,
    number: optionalText,
    freeFlowText: optionalText,
    travelerIds: optionalTexts,
  }),
);

const WebOrderServiceRequest = plainKeys(
  v.object({
    id: optionalText,
    code: optionalText,
    airlineCode: optionalText,
    statusCode: optionalText,
    quantity: optionalInteger,
    freetext: optionalText,
    travelerIds: optionalTexts,
    status: optional(WebOrderStatus),
  }),
);

const WebOrderKeyword = plainKeys(
  v.object({
    id: optionalText,
    keyword: optionalText,
    airlineCode: optionalText,
    statusCode: optionalText,
    quantity: optionalInteger,
    freetext: optionalText,
    travelerIds: optionalTexts,
  }),
);

const WebOrderRemark = plainKeys(
  v.object({ id: optionalText, remarkType: optionalText, freetext: optionalText }),
);

const WebOrderPaymentMethod = plainKeys(
  v.object({ id: optionalText, paymentType: optionalText, name: optionalText, status: optionalText }),
);

const WebOrderPaymentTransaction = plainKeys(
  v.object({ paymentMethod: optional(WebOrderPaymentMethod), amount: optional(WebOrderAmount) }),
);

const WebOrderPaymentRecord = plainKeys(
  v.object({
    id: optionalText,
    paymentTransactions: wholeList(WebOrderPaymentTransaction),
    travelerIds: optionalTexts,
    flightIds: optionalTexts,
  }),
);

/** The price of a document. Its amounts are plain numbers, unlike those of the whole order. */
const WebOrderDocumentPrice = plainKeys(
  v.object({
    base: optionalInteger,
    total: optionalInteger,
    currencyCode: optionalText,
    taxes: wholeList(WebOrderTax),
    totalTaxes: optionalInteger,
    currency: optional(WebOrderCurrency),
  }),
);

const WebOrderOffice = plainKeys(v.object({ officeId: optionalText, location: optional(WebOrderLocation) }));

const WebOrderDocumentCreation = plainKeys(
  v.object({
    triggerEventName: optionalText,
    localDateTime: optionalText,
    office: optional(WebOrderOffice),
    location: optional(WebOrderLocation),
  }),
);

const WebOrderTravelDocument = plainKeys(
  v.object({
    flightIds: optionalTexts,
    travelerIds: optionalTexts,
    id: optionalText,
    documentType: optionalText,
    price: optional(WebOrderDocumentPrice),
    paymentTransactions: wholeList(WebOrderPaymentTransaction),
    fareInfos: wholeList(WebOrderFareInfo),
    creation: optional(WebOrderDocumentCreation),
    areCouponsAndSegmentsInSync: optionalFlag,
    status: optionalText,
  }),
);

/** An order as the airline's web booking hands it over. The app reads its id and the name of the first traveller. */
export const WebOrder = plainKeys(
  v.object({
    /** The booking reference. */
    id: optionalText,
    creationPointOfSale: optional(WebOrderPointOfSale),
    creationDateTime: optionalText,
    air: optional(WebOrderAir),
    travelers: wholeList(WebOrderTraveler),
    contacts: wholeList(WebOrderContact),
    specialServiceRequests: wholeList(WebOrderServiceRequest),
    paymentRecords: wholeList(WebOrderPaymentRecord),
    servicingPointOfSale: optional(WebOrderPointOfSale),
    lastModificationDateTime: optionalText,
    remarks: wholeList(WebOrderRemark),
    specialKeywords: wholeList(WebOrderKeyword),
    isGroupBooking: optionalFlag,
    travelDocuments: wholeList(WebOrderTravelDocument),
  }),
);
export type WebOrder = v.InferOutput<typeof WebOrder>;
