import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  wholeList,
  wholeListOrEmpty,
} from "#/core/records";
import { wholeTexts } from "./answer_data";
import { BookingPrice, UnitTotalPrice } from "./prices";

/**
 * The fields that a service has before and after it has been paid for. `texts` says whether its lists are there when they are
 * empty.
 */
export const serviceLine = <Texts extends v.GenericSchema>(texts: Texts) => ({
  id: optionalText,
  type: optionalText,
  travelerId: optionalText,
  quantity: optionalInteger,
  reasonForIssuance: optional(allKeys(v.object({ code: optionalText, subCode: optionalText }))),
  flightIds: texts,
  statusCode: optionalText,
  isChargeable: optionalFlag,
  /** The parts of a bundle. */
  packDetails: optional(
    allKeys(
      v.object({
        isIncomplete: optionalFlag,
        subServiceIds: texts,
        selectedSeatId: optionalText,
        selectedSeatIds: texts,
      }),
    ),
  ),
});

/** An extra, a bundle, or a part of a bundle. */
export const OrderService = allKeys(
  v.object({
    ...serviceLine(wholeTexts),
    /** The bundle that the service belongs to. */
    packServiceId: optionalText,
    price: optional(BookingPrice),
    /** The service's code as "shortText", and its name as "longText". */
    descriptions: wholeList(allKeys(v.object({ type: optionalText, content: optionalText }))),
    details: wholeList(allKeys(v.object({ flightId: optionalText, quantity: optionalInteger }))),
    parameters: wholeList(allKeys(v.object({ code: optionalText, value: optionalText }))),
  }),
);
export type OrderService = v.InferOutput<typeof OrderService>;

const SeatSelection = allKeys(
  v.object({
    seatNumber: optionalText,
    travelerId: optionalText,
    isChargeable: optionalFlag,
    packServiceId: optionalText,
  }),
);

/** The seats chosen on one flight. */
export const OrderSeat = allKeys(
  v.object({
    id: optionalText,
    flightId: optionalText,
    seatSelections: wholeList(SeatSelection),
    statusCode: optionalText,
    prices: optional(UnitTotalPrice),
  }),
);
export type OrderSeat = v.InferOutput<typeof OrderSeat>;

export const OrderInsurance = allKeys(
  v.object({
    id: optionalText,
    insuranceProviderCode: optionalText,
    countryCode: optionalText,
    prices: optional(UnitTotalPrice),
    productCode: optionalText,
    confirmationNumber: optionalText,
  }),
);
export type OrderInsurance = v.InferOutput<typeof OrderInsurance>;

export const SpecialServiceRequest = allKeys(
  v.object({
    id: optionalText,
    code: optionalText,
    airlineCode: optionalText,
    freetext: optionalText,
    quantity: optionalInteger,
    statusCode: optionalText,
    travelerIds: wholeListOrEmpty(v.string()),
  }),
);
export type SpecialServiceRequest = v.InferOutput<typeof SpecialServiceRequest>;
